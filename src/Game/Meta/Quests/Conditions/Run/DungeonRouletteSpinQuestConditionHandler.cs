using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts the claimed spins of the wheel: first spins when 0 is requested, second spins for 1.</summary>
[SheetClass]
internal sealed class DungeonRouletteSpinQuestConditionHandler : BaseQuestConditionHandler
{
    protected override void Subscribe()
    {
        if (RequestedID == 0)
            OpenRouletteRegion.OnFirstSpinClaimed += Count;
        else if (RequestedID == 1)
            OpenRouletteRegion.OnSecondSpinClaimed += Count;
    }

    protected override void Unsubscribe()
    {
        OpenRouletteRegion.OnFirstSpinClaimed -= Count;
        OpenRouletteRegion.OnSecondSpinClaimed -= Count;
    }

    private void Count(OpenRouletteRegion wheel, SpintType spin, List<ProductStack> prize) => Add(1);
}
