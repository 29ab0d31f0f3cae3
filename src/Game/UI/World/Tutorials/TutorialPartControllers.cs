/*
 * Ties tutorial parts to controllers, each of which hands one of its steps to the base class as
 * Marker. Equipment, main story and perks must be given that step when their controller is
 * created.
 */
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class EquipTutorialPartController : BaseTutorialPartController<EquipTutorialPart>
{
    internal required BaseTutorialStep _equipAxe;

    protected override BaseTutorialStep Marker => _equipAxe;
}

internal sealed class MainStoryTutorialPartController : BaseTutorialPartController<MainStoryTutorialPart>
{
    internal required BaseTutorialStep _claimAll;

    protected override BaseTutorialStep Marker => _claimAll;
}

internal sealed class PerksTutorialPartController : BaseTutorialPartController<PerksTutorialPart>
{
    internal required BaseTutorialStep _buyPerk;

    protected override BaseTutorialStep Marker => _buyPerk;
}

/// <summary>The town gives it no steps: the chest greets the player by itself when it is full.</summary>
internal sealed class MagicChestTutorialPartController : BaseTutorialPartController<MagicChestTutorialPart>
{
    /// <summary>
    /// May stay null, and Marker is then null too, which is why its type is nullable here.
    /// </summary>
    internal BaseTutorialStep? _finalStep;

    protected override BaseTutorialStep? Marker => _finalStep;
}
