/*
 * Gives three tutorial parts a view type each, without adding anything to BaseView.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class EquipTutorialPartView : BaseView;

internal sealed class MainStoryTutorialPartView : BaseView;

internal sealed class PerksTutorialPartView : BaseView;
