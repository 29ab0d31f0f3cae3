/*
 * Adds nothing of its own to BonusLineView, which does the work.
 */
namespace Quendal.UI;

internal sealed class HeroBonusPropertyView : BonusLineView;
