using Quendal.Meta;

namespace Quendal.UI;

/// <summary>How many quests the chosen dungeon has left, unless a reward waits in any dungeon.</summary>
internal sealed class DungeonQuestsBadgeController : BaseDungeonQuestsBadgeController
{
    protected override void Refresh()
    {
        Count.Value = _questSystem.GetCurrentDungeonQuests(includeLowerDifficulties: false).Count(quest => !quest.IsClosed);
        State.Value = _questSystem.IsAvalableUnclaimedRewards ? ShowState.ExcalationMark : Count.Value > 0 ? ShowState.Count : ShowState.None;
    }
}
