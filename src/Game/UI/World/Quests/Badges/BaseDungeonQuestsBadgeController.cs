using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A badge that follows the dungeons' quests, and the dungeon and difficulty that are chosen.</summary>
internal abstract class BaseDungeonQuestsBadgeController : BaseBadgeController
{
    [Inject] internal DungeonQuestSystem _questSystem = null!;
    [Inject] internal DungeonService _dungeonService = null!;

    protected abstract void Refresh();

    protected override void Initialize()
    {
        Listen((Quest _, QuestState _, QuestState _) => Refresh(), h => _questSystem.OnQuestStateChanged += h, h => _questSystem.OnQuestStateChanged -= h);
        Listen(_dungeonService.CurrentDungeon, _ => Refresh());
        Listen(_dungeonService.CurrentDifficulty, _ => Refresh()); // two difficulties may have the same dungeon chosen
        Refresh();
    }

    protected List<Quest> OfUnlockedDungeons(Func<int, List<Quest>> questsOfDungeon) =>
        [.. _dungeonService.GetUnlockedDungeons().SelectMany(dungeon => questsOfDungeon(dungeon.ID))];

    protected void MarkRewardsAmong(List<Quest> quests)
    {
        Count.Value = quests.Count;
        ShowMark(quests.Exists(quest => quest.IsWaitingForReward));
    }
}
