/*
 * Drives the real town and dungeon scenes and checks which events move which quest conditions. Ask
 * puts a quest of its own into the daily table and activates it, so a test calls it before the
 * event that should count. The run is then driven by PlayUntil, which plays turn by turn, or by
 * the Shortcut helpers where fighting is not the point. Do and Curse perform the one deed that a
 * case of the feat test is about.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>What quests count, met in the real scenes. Conditions that no sheet uses get a daily quest of their own here.</summary>
public sealed class QuestConditionTests : RealTown
{
    private const int Forest = 2, Vault = 1000, FinishAny = 14;

    /// <summary>
    /// Each name is appended to "FinishDungeon" and looked up as a condition, so the spelling has
    /// to match the game's. The order counts too: the failed feats are joined in this order and
    /// compared with the strings of the theory.
    /// </summary>
    private static readonly string[] Feats =
        ["WithFullCurses", "WithouthAnyCorruption", "WithouthAnyCurse", "WithouthAnyHit", "WithouthCleanse", "WithouthRevive", "WithouthUpgradeAltar"];

    private readonly Player _player = new();

    private static CurseModule Curses => Get<CurseModule>();

    private static AttributesModule Hero => Get<AttributesModule>(DIConstants.Player);

    [Fact]
    public void A_played_run_counts_for_the_day_and_for_its_dungeon()
    {
        Get<DungeonService>().SelectDungeon(Forest);
        Quest[] done =
        [
            Ask("EnterDungeon"), Ask("EnterDungeonWithID", Forest), Ask("KillCreature", count: 20), Ask("KillCreatureBoss"), Ask("KillCreatureWithID", 108),
            Ask("KillCreatureWithID", 108, seconds: 60), Ask("DestroyMapObject"), Ask("FinishDungeon", Forest),
            Ask("FinishDungeonOnDifficulty", 0), Ask("FinishDungeonOnDifficulty", -1),
        ];
        // These are near misses of the same run: a count of 2 where one entry is made, dungeon 1
        // instead of Forest, or the creature 108 within 0.01 seconds instead of 60.
        Quest[] missed =
        [
            Ask("EnterDungeon", count: 2), Ask("EnterDungeonWithID", 1), Ask("KillCreatureBoss", count: 3), Ask("KillCreatureWithID", 301),
            Ask("KillCreatureWithID", 108, seconds: 0.01f), Ask("FinishDungeon", 1), Ask("FinishDungeonOnDifficulty", 1),
        ];

        // Two stages, because the result window comes up inside the run and the quests are judged
        // only once the player is back in town.
        PlayUntil(() => Focused == Windows.GameResult);
        PlayUntil(() => Session.IsInTown);

        Assert.All(done, quest => Assert.True(quest.IsWaitingForReward, $"{quest}"));
        Assert.All(missed, quest => Assert.False(quest.IsWaitingForReward, $"{quest}"));
        Assert.True(Get<DailyQuestSystem>().QuestIsWaitingForReward(FinishAny));
        Kill();
        Assert.Equal(Forest + 1, Get<DungeonService>().CurrentDungeon.Value!.ID);
        var quests = Get<DungeonQuestSystem>();
        Assert.All(quests.GetStoryQuests(Forest), quest => Assert.True(quest.IsWaitingForReward, $"{quest}"));
        Assert.All(quests.GetStoryQuests(1), quest => Assert.Equal(0, quest.ConditionHandler.Current));
        // One finished run brings this quest to half, so it must be neither untouched nor waiting.
        Assert.Equal(0.5f, quests.GetSideStoryQuest(Forest).Single(quest => quest.Title == "quests/again").Progress);
    }

    [Fact]
    public void A_chest_counts_when_the_hero_opens_it()
    {
        var quest = Ask("OpenChest");
        Get<DungeonService>().SelectDungeon(Vault);
        Play();
        Dismiss();
        // Rooms are left behind until one holds a chest, so the test does not depend on which room
        // that is.
        while (World.First<ChestModule>() is null)
            Shortcut.LeaveRoom(Host);
        Shortcut.ClearRoom(Host);
        // Clearing the room must not count as opening the chest; without this check the wait below
        // could pass for the wrong reason.
        Assert.False(quest.IsWaitingForReward);

        World.All<LockModule>().ForEach(padlock => padlock.Unlock());
        // The hero is set down 1.2 units in front of the chest and the opening is left to the
        // game.
        World.First<PlayerCharacter>()!.Object.Position = World.First<ChestModule>()!.Object.Position - Vector3.UnitZ * 1.2f;
        Host.Until(() => quest.IsWaitingForReward);
    }

    /// <summary>It happens in the last room, which no checkpoint follows.</summary>
    [Theory]
    [InlineData("nothing", "WithFullCurses")]
    [InlineData("hit", "WithFullCurses WithouthAnyHit")]
    [InlineData("revive", "WithFullCurses WithouthRevive")]
    [InlineData("altar", "WithFullCurses WithouthUpgradeAltar")]
    [InlineData("corruption", "WithFullCurses WithouthAnyCorruption")]
    [InlineData("cleanse", "WithFullCurses WithouthAnyCorruption WithouthAnyCurse WithouthCleanse")]
    [InlineData("five curses", "WithouthAnyCorruption WithouthAnyCurse")]
    public void A_feat_is_judged_by_the_whole_run(string deed, string failed)
    {
        Get<DungeonService>().SelectDungeon(Forest);
        // All seven quests are asked for before the run starts, so one run judges them together.
        var quests = Feats.ToDictionary(feat => feat, feat => Ask($"FinishDungeon{feat}", Forest));
        Play();
        Dismiss();
        Shortcut.ReachLastRoom(Host);
        Runs.Data!.CountOfHits = 0; // what a trap did on the way is not the point

        Do(deed);
        Shortcut.ClearRoom(Host);
        Host.Until(() => Focused == Windows.GameResult, limit: 30);

        // Lists the feats that were not met. "hit", for example, leaves WithFullCurses and
        // WithouthAnyHit, while "five curses" is the one case in which WithFullCurses is met.
        Assert.Equal(failed, string.Join(' ', Feats.Where(feat => !quests[feat].IsWaitingForReward)));
    }

    [Fact]
    public void A_dungeons_quests_keep_their_counts_from_one_start_to_the_next_and_count_nowhere_else()
    {
        const int forestKills = 1003;
        Get<DungeonService>().SelectDungeon(Forest);
        Play();
        Dismiss();
        Shortcut.LeaveRoom(Host);
        var kills = Kills();
        // The lower bound matters: with no kills counted, the equality at the end would prove
        // nothing.
        Assert.InRange(kills, 1, 39);

        Kill();
        Wait(0.3f);
        GiveUpRun();
        Wait(0.5f);
        Dismiss();
        Get<DungeonService>().SelectDungeon(1);
        Play();
        Dismiss();
        // The same shortcut is taken in dungeon 1, and whatever falls there must not reach the
        // Forest quest.
        Shortcut.LeaveRoom(Host);
        Assert.Equal(kills, Kills());

        static int Kills() => Get<DungeonQuestSystem>().GetQuest(forestKills)!.ConditionHandler.Current;
    }

    /// <summary>
    /// Adds a row to the daily quest table, then fetches the quest by its ID and activates it. The
    /// ID is 100 plus the size of the table, so with 20 rows the first is 120 and the next 121. The
    /// row has to be in the table before GetQuest, which would otherwise find nothing under that
    /// ID.
    /// </summary>
    internal static Quest Ask(string condition, int id = -1, int count = 1, float seconds = 0)
    {
        var table = Get<GameDesignDatabase>().DailyQuests;
        var data = new QuestData
        {
            ID = 100 + table.Count,
            ConditionType = QuestData.FindCondition(condition),
            RequestedID = id,
            RequestedCount = count,
            TimeLimit = seconds,
        };
        table.Add(data.ID, data);
        var quest = Get<DailyQuestSystem>().GetQuest(data.ID)!;
        quest.QuestSystem.ActivateQuest(quest, refreshAvailableQuests: true);
        return quest;
    }

    /// <summary>
    /// "nothing" matches no case and goes straight to the Dismiss at the end, which makes it the
    /// control for the other deeds.
    /// </summary>
    private void Do(string deed)
    {
        switch (deed)
        {
            case "hit":
                var health = Hero.Hits.Value;
                // The test does not strike the hero itself; it notes his health and waits for
                // something in the room to lower it.
                Host.Until(() => Hero.Hits.Value < health, limit: 60);
                break;
            case "revive":
                Hero.Hits.Value = 0;
                Host.Until(() => Focused == Windows.GameDeath);
                World.First<GameDeathView>()!._revivePrice.InvokePayment();
                break;
            case "altar":
                Get<DungeonInventory>().Put(ProductID.Skull, 50, ItemRarity.Common, ignoreAnalytics: true);
                Screen<AltarController>(Windows.AttributeAltar).SetPowerups([new(1000, 0), new(2003, 0), new(3000, 0)], this);
                Open(Windows.AttributeAltar);
                PlayUntil(() => Focused is null);
                break;
            case "corruption":
                // Adds a little corruption without bringing a curse, so only WithouthAnyCorruption
                // fails besides WithFullCurses.
                Curses.TryCorrupt(5);
                break;
            case "cleanse":
                // There must be a curse before one can be cleansed, which is why this case fails
                // the feats about corruption and curses as well.
                Curse(1);
                Curses.CleanseCurse(Curses.Curses[0].ID);
                break;
            case "five curses":
                Curse(5);
                break;
        }

        Dismiss();
    }

    /// <summary>
    /// Fills the corruption to its maximum once per curse and waits for the slot it opens before
    /// filling it again: with 5, the open slots pass 1, 2, 3, 4 and 5. It expects a run without
    /// curses, since both waits compare with totals.
    /// </summary>
    private void Curse(int times)
    {
        for (var i = 0; i < times; i++)
        {
            Curses.TryCorrupt(Curses.Corruption.MaxValue);
            Host.Until(() => Curses.OpenedCurseSlots > i);
        }

        Curses.TryGenerateNewCurses(); // as the next room would
        PlayUntil(() => Curses.Curses.Count == times);
        // The player may have been hit while the curses were being taken, and that must not spoil
        // WithouthAnyHit.
        Runs.Data!.CountOfHits = 0;
    }

    /// <summary>With keys and mouse; the player's only help is that his wounds heal at once.</summary>
    private void PlayUntil(Func<bool> happened) => Host.Until(limit: 900, holds: () =>
    {
        // While a scene is still loading neither the hero nor the condition is touched.
        if (!Workflow.IsCreated || Workflow.Instance.State != WorkflowState.Done)
            return false;
        // Healing comes before the turn and does not undo the hit itself, which still counts in
        // CountOfHits.
        Hero?.Hits.Value = Hero.Hits.MaxValue;
        _player.Turn();
        return happened();
    });
}
