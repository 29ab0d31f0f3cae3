/*
 * Checks when the tutorial's parts count as available or done, and in which order the service
 * reports a part that is played. xUnit creates the class anew for each test, so each one has its
 * own Account, which Dispose ends. The parts and the services are taken from that one account, so
 * a purchase or a finished dungeon made through a service is seen by the part under test.
 */
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class TutorialTests : IDisposable
{
    private readonly Account _account = new();
    private readonly Quests _quests = new();

    private TutorialService Service => _account.Get<TutorialService>();

    private Tutorial Tutorial => Service.Tutorial;

    public void Dispose() => _account.Dispose();

    [Fact]
    public void The_first_run_is_over_when_another_could_begin()
    {
        var (forest, runs) = (Tutorial.ForestTutorialPart, _account.Get<AdventureService>());
        Assert.False(forest.IsDone());
        // Neither the running adventure nor the finished dungeon alone completes the part. It
        // turns done once the adventure's data is null again, which is when another run could
        // begin.
        runs.Data = new AdventureData { DungeonID = 1 };
        _account.FinishDungeon(1);
        Assert.False(forest.IsDone());
        runs.Data = null;
        Assert.True(forest.IsDone());
        runs.Data = new AdventureData { DungeonID = 1 };
        Assert.True(forest.IsDone()); // once done, always done
    }

    [Fact]
    public void Who_has_put_on_the_axe_needs_no_lesson()
    {
        Assert.False(Tutorial.EquipTutorialPart.IsDone());
        // Nothing is equipped here: the part goes by the first item having left the inventory.
        _account.Inventory.Remove(_account.Inventory.Equipments.Value[0]);
        Assert.True(Tutorial.EquipTutorialPart.IsDone());
    }

    [Fact]
    public void The_menu_s_lessons_follow_the_first_quest()
    {
        var (story, perks) = (Tutorial.MainStoryTutorialPart, Tutorial.PerksTutorialPart);
        // With the stub registered, setting State moves the quest on without playing it.
        _account.Services.Set<IStoryQuests>(_quests);
        Assert.Equal((false, false), (story.IsAvailable(), perks.IsAvailable()));

        _quests.State = QuestState.WaitingForReward;
        Assert.Equal((true, false), (story.IsAvailable(), story.IsDone()));

        _quests.State = QuestState.ClosedWithReward;
        var perk = _account.Get<PlayerPerksService>().GetPerkByID(0)!;
        // Hands over just what the upgrade costs, so that UpgradePerk below can be paid for.
        _account.Get<PlayerPerksService>().GetUpgradeCosts(perk).ForEach(cost => _account.Products.AddProduct(cost));
        Assert.Equal((true, true, false), (story.IsDone(), perks.IsAvailable(), perks.IsDone()));

        _account.Get<PlayerPerksService>().UpgradePerk(perk);
        Assert.Equal((false, true), (perks.IsAvailable(), perks.IsDone()));
    }

    [Fact]
    public void A_part_is_played_until_it_is_complete()
    {
        List<string> told = [];
        Service.OnCurrentPartChanged += part => told.Add(part is null ? "none" : "changed");
        Service.PartStarted += _ => told.Add("started");
        Service.OnCurrentPartCompleted += () => told.Add("completed");

        Service.StartPart(Tutorial.PerksTutorialPart);
        Tutorial.PerksTutorialPart.Complete();
        // The second call must add nothing to the list below.
        Tutorial.PerksTutorialPart.Complete();

        Assert.Equal(["changed", "started", "none", "completed"], told);
        Assert.True(Tutorial.PerksTutorialPart.IsDone());
    }

    private sealed class Quests : IStoryQuests
    {
        public QuestState State { get; set; } = QuestState.InProgress;

        /// <summary>
        /// The ID is ignored, so the tests hold whichever quest a part asks about.
        /// </summary>
        public QuestState GetState(int questID) => State;
    }
}
