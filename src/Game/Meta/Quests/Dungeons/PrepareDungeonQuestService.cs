using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

internal sealed class PrepareDungeonQuestService : PrepareService<DungeonQuestService>
{
    /// <summary>
    /// Lets the quests of the run count until the scene ends. For the run's scene only, where the step comes before <see cref="PreprareDungeon"/>:
    /// some quests wait for the dungeon to be entered.
    /// </summary>
    internal bool _activateQuests;

    private Action? _deactivateQuests;

    protected override DungeonQuestService Create()
    {
        var dungeons = Need<DungeonService>();
        var quests = new DungeonQuestSystem("DUNGEON_QUESTS", Need<GameDesignDatabase>().StoryQuests, Saved?.DungeonQuestSystem, dungeons);
        Register(quests);
        Register<IStoryQuests>(quests);
        WhenAllServicesExist(quests.Initialize);
        return new DungeonQuestService(quests, dungeons);
    }

    protected override void EnterScene(DungeonQuestService service)
    {
        if (!_activateQuests || Need<AdventureService>().Data is not { DungeonID: var dungeonID, Difficulty: var difficulty })
            return;
        service.QuestSystem.ActivateQuests(dungeonID, difficulty, includeLowerDifficulties: true);
        _deactivateQuests = () => service.QuestSystem.DeactivateQuests(dungeonID, difficulty, includeLowerDifficulties: true);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        _deactivateQuests?.Invoke();
        _deactivateQuests = null;
    }
}
