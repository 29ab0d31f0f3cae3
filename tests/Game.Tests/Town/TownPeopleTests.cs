/*
 * Checks the people who stand about in the town: who is there, what a press on them opens, what
 * they say and where their speech bubble may stand. A test first prepares the state through the
 * services, often with a Homecoming as the news of TownTalk, and only then calls VisitAgain,
 * because the arrival is what the town answers to. Windows are dismissed and some seconds pass
 * before the words are read. The bubble and the figures are looked up anew at each use.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>Somebody is at home when the player comes back.</summary>
public sealed class TownPeopleTests() : RealTown(Past.Veteran)
{
    private const int Delver = 2, Bellringer = 3, LastDungeon = 6, LongNight = 1001, FestivalCoat = 3102;

    private static SpeechBubble Bubble => World.First<SpeechBubble>()!;

    /// <summary>
    /// Gives the text in the bubble whether or not it is being spoken, so tests that need to know
    /// this ask IsSpeaking as well.
    /// </summary>
    private static string Said => Bubble.Object.GetBelow<Label>().Single().Text;

    private static IEnumerable<string> People => World.All<FigureControl>().Select(person => person.Object.Name);

    [Theory]
    [InlineData("Smith", MainMenuWindows.CraftingMenu, TownPages.Home)]
    [InlineData("Old lamplighter", MainMenuWindows.Quests, TownPages.Home)]
    [InlineData("Full chest", MainMenuWindows.MagicChest, TownPages.Home)]
    [InlineData("Trader", null, TownPages.Shop)]
    public void A_press_on_somebody_opens_what_he_stands_for_and_the_pointer_outlines_him(string name, string? window, int page)
    {
        var person = World.All<FigureControl>().Single(person => person.Object.Name == name);
        Host.Point(person.Node);
        Host.Step(2);
        // Checked before the press, so that the outline comes from the pointer alone.
        Assert.NotEqual(Color.Clear, person.Body.Get<Model>()!.Contour);
        Click(person);
        Wait(0.5f);
        // The trader opens no window but turns to the shop page; the others open theirs and leave
        // the page where it was.
        Assert.Equal((window, page), (Focused, World.First<HorizontalScrollSnapValidator>()!._scrollSnap.Page));
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1280, 1024)]
    [InlineData(720, 1280)]
    public void Words_stand_right_above_whoever_says_them(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Host.Step(2);
        var speaker = World.All<FigureControl>().Single(person => person.Object.Name == "Old lamplighter");
        Bubble.Say(speaker.Node, "town/lost_1");
        Wait(0.5f);
        // The first child of the bubble is measured as its tail. Its centre must lie between the
        // speaker's left and right edge and at most 60 units above his top, which is 90 pixels at
        // a Unit of 1.5.
        var (head, tail) = (speaker.Node.Corners, ((Node)Bubble.Object.Children[0]).Corners.Center);
        Assert.InRange(tail.X, head.LowerLeft.X, head.UpperRight.X);
        Assert.InRange(tail.Y - head.UpperLeft.Y, 0, 60 * Quendal.Engine.Screen.Unit);
    }

    [Fact]
    public void Words_leave_free_what_is_written_beside_the_buttons()
    {
        const int warm = 211;
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Get<BoosterService>().ActivateBooster(warm, 0, group: warm);
        Get<HeroService>().Unlock(Delver);
        Wait(1);
        Dismiss();
        Wait(3);
        Assert.Equal(Localization.Get("town/delver"), Said);
        var name = World.ByName("ui/boosters")!.GetBelow<Label>(inactiveToo: false).First();
        // The width is taken from the letters, as the area of a label can reach further than its
        // text. A label that starts at 100 with letters spanning 80 at a Unit of 2 ends at 260:
        // the words must begin to the right of that or stand above the label.
        var written = name.Letters.ToArray().Max(letter => letter.At.X) - name.Letters.ToArray().Min(letter => letter.At.X);
        var (words, first) = (((Node)Bubble.Object.Children[1]).Corners.Area, ((Node)name.Object).Corners.Area);
        Assert.True(words.Min.X > first.Min.X + written * Quendal.Engine.Screen.Unit || words.Min.Y > first.Max.Y, $"{words} over {first}");
    }

    [Fact]
    public void A_hero_who_is_freed_joins_the_others_and_says_so_and_makes_room_when_he_is_chosen()
    {
        Assert.DoesNotContain("Delver", People);
        Get<HeroService>().Unlock(Delver);
        Wait(1);
        Dismiss();
        Wait(3);
        Assert.Contains("Delver", People);
        Assert.Equal(Localization.Get("town/delver"), Said);
        // The expected text is fetched again after the change, so the words already in the bubble
        // have to follow the new language.
        Tongue.Change();
        Assert.Equal(Localization.Get("town/delver"), Said);
        // The chosen hero leaves the people within one step, and Lamplighter has to be found among
        // them.
        Get<HeroService>().SelectHero(Delver);
        Host.Step();
        Assert.DoesNotContain("Delver", People);
        Assert.Contains("Lamplighter", People);
    }

    /// <summary>
    /// The 25th card makes the difference. With 24 the rewards keep the order in which they were
    /// granted, coins first; with 25 the cards move to the front as Legendary, and the town says
    /// that a hero waits.
    /// </summary>
    [Theory]
    [InlineData(24, false)]
    [InlineData(25, true)]
    public void Cards_that_bring_a_new_hero_come_first_and_golden_and_the_town_tells_where_to_call_him(int cards, bool areAll)
    {
        const int delverCard = 3012, bellringerCard = 3013;
        // Both kinds of card start from zero, so that only the granted ones count.
        Own(delverCard, 0);
        Own(bellringerCard, 0);
        Wait(12);
        Screen<RewardsController>().Grant([new(ProductID.Coins, 5), new(delverCard, cards)]);
        var first = Screen<RewardsController>().Rewards.Value[0];
        Assert.Equal(areAll ? (delverCard, ItemRarity.Legendary) : (ProductID.Coins, ItemRarity.Common), (first.ProductID, first.Rarity));
        Dismiss();
        Wait(3);
        Assert.Equal(areAll, Said == Localization.Get("town/hero_waits"));
        Assert.Equal(cards, Count(delverCard));
        if (!areAll)
            return;

        // what was said of him is not finished once he has come
        Own(delverCard, 0);
        Get<HeroService>().Unlock(Delver);
        Wait(1);
        Dismiss();
        Wait(3);
        Assert.Equal(Localization.Get("town/delver"), Said);
    }

    /// <summary>
    /// The two amounts only fix that the trader's limit lies between them, not where.
    /// </summary>
    [Theory]
    [InlineData(9_000, false)]
    [InlineData(12_000, true)]
    public void The_trader_sees_a_purse_from_which_something_could_be_bought(int coins, bool speaks)
    {
        Get<HeroService>().Unlock(Delver);
        Get<HeroService>().Unlock(Bellringer);
        Own(ProductID.Coins, coins);
        // Freeing two heroes gives the town something to say of its own. The first visit leaves
        // room for that, and only the second is judged.
        VisitAgain();
        Dismiss();
        Wait(4);
        VisitAgain();
        Dismiss();
        Wait(4);
        Assert.Equal(speaks, Said == Localization.Get("town/full_purse"));
    }

    /// <summary>
    /// Where several texts are listed, any one of them will do. The third row differs from the
    /// second only in the treasure, which shows that a treasure found is spoken of before the
    /// defeat by the boss.
    /// </summary>
    [Theory]
    [InlineData(3, true, true, false, false, "town/lit_3")]
    [InlineData(3, false, false, true, false, "town/lost_3")]
    [InlineData(3, false, false, true, true, "town/treasure_1 town/treasure_2")]
    [InlineData(3, false, false, false, false, "town/fallen_1 town/fallen_2 town/fallen_3")]
    [InlineData(1001, true, true, false, false, "town/won_1 town/won_2")]
    public void The_first_word_answers_what_the_player_comes_from(
        int dungeon, bool isWon, bool litLamp, bool fellToBoss, bool foundTreasure, string answers)
    {
        Get<TownTalk>().News = new Homecoming(dungeon, isWon, litLamp, fellToBoss, foundTreasure);
        VisitAgain();
        Dismiss();
        Wait(4);
        Assert.Contains(Said, answers.Split(' ').Select(text => Localization.Get(text)));
    }

    /// <summary>
    /// The lamps are counted on beyond the first six: dungeon 1 on difficulty 1 is 1 + 6 = 7, and
    /// dungeon 5 is 5 + 6 = 11.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "town/lit_7", "town/lamps_7")]
    [InlineData(5, 1, "town/lit_11", "town/lamps_11")]
    [InlineData(LongNight, 0, "town/night", "town/night_over")]
    public void After_the_last_lamp_the_town_speaks_of_each_further_step_and_its_board_does_too(int dungeon, int difficulty, string line, string notice)
    {
        var dungeons = Get<DungeonService>();
        dungeons.SelectDifficulty(difficulty);
        // On a higher difficulty each dungeon up to the given one is won in turn, five of them for
        // dungeon 5. On difficulty 0 the loop starts at the dungeon itself and runs once, so the
        // long night does not count up from 1.
        for (var won = difficulty > 0 ? 1 : dungeon; won <= dungeon; won++)
        {
            dungeons.SetReachedRoom(won, difficulty, 100);
            dungeons.IncreaseDungeonFinished(won, difficulty);
        }

        // The treasure is there to be passed over: the further step has to win against it.
        Get<TownTalk>().News = new Homecoming(dungeon, IsWon: true, LitLamp: false, FellToBoss: false, FoundTreasure: true);
        VisitAgain();
        Assert.Equal(Localization.Get(notice), Screen<InfoBoardController>().Text.Value);
        Dismiss();
        Wait(4);
        Assert.Equal(Localization.Get(line), Said);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lamp_that_was_relit_catches_fire_and_is_spoken_of_before_anything_else_unless_the_player_presses(bool isPressed)
    {
        var levels = Get<UserProfileService>().LevelSystem;
        // Exactly the missing experience is added, so that a level-up window is waiting which the
        // lamp has to come before.
        levels.AddExperiences(levels.NextLevelExperiences - levels.Experiences);
        Get<TownTalk>().News = new Homecoming(4, IsWon: true, LitLamp: true, FellToBoss: false, FoundTreasure: false);
        VisitAgain();
        // On arrival the lamp is still dark and no window is open; the sixth one burns only when
        // the first window comes.
        Assert.Equal((5, null), (LitLamps(), Focused));
        var arrived = Clock.RealTime;
        if (isPressed)
            Host.Click();
        Host.Until(() => Focused is not null);
        Assert.Equal((6, Localization.Get("town/lit_4"), Windows.LevelUp), (LitLamps(), Said, Focused));
        // A press brings the window within half a second. Without one the lamp and its words take
        // their time, between 3 and 12 seconds.
        Assert.InRange(Clock.RealTime - arrived, isPressed ? 0 : 3, isPressed ? 0.5 : 12);
        // After a press the line is still being spoken when the window opens, and it must still be
        // there once that is closed. Without a press it has ended by then and must not start anew.
        Assert.Equal(isPressed, Bubble.IsSpeaking);
        Dismiss();
        Assert.Equal(isPressed, Bubble.IsSpeaking && Said == Localization.Get("town/lit_4"));

        static int LitLamps() => World.All<Model>().Count(model => model.Figure == PropModels.LitGreatLamp);
    }

    [Theory]
    [InlineData(0, false, "town/feast town/lit_6 town/feast_end town/feast_next")]
    [InlineData(0, true, "town/feast town/lit_6 town/feast_end town/feast_next")]
    [InlineData(2, false, "town/feast_hard town/won_1")]
    public void When_the_last_lamp_burns_everybody_has_his_say_and_the_story_hands_over_its_last_reward(int difficulty, bool hurries, string speeches)
    {
        var dungeons = Get<DungeonService>();
        dungeons.SelectDifficulty(difficulty);
        // Difficulty 2 stands for a lamp that burnt before, so LitLamp is false below and the
        // shorter feast is expected.
        if (difficulty > 0)
            dungeons.IncreaseDungeonFinished(LastDungeon, difficulty);
        var end = Get<DungeonQuestService>().QuestSystem.GetStoryEnd(LastDungeon)!;
        end.Complete();
        Get<TownTalk>().News = new Homecoming(LastDungeon, IsWon: true, LitLamp: difficulty == 0, FellToBoss: false, FoundTreasure: false);
        VisitAgain();
        var arrived = Clock.RealTime;
        if (hurries)
            Tap("<Keyboard>/enter"); // while the camera looks at the lamp

        // whoever is in a hurry passes over each speech by a press of its own
        List<string> heard = [];
        // Runs until a window opens after the speeches. A line not heard before is noted and, in a
        // hurry, passed over by a single press; while the same line stays in the bubble, the next
        // calls only look for the window. Without that check one speech would be noted and pressed
        // again and again.
        Host.Until(() =>
        {
            if (!Bubble.IsSpeaking || heard.Contains(Said))
                return Focused is not null;
            heard.Add(Said);
            if (hurries)
                Tap("<Keyboard>/enter");
            return false;
        }, limit: 60);
        Assert.Equal(speeches.Split(' ').Select(text => Localization.Get(text)), heard);
        // Works both ways: in a hurry it must take less than 4 seconds, otherwise at least 4.
        Assert.Equal(hurries, Clock.RealTime - arrived < 4);
        Assert.Equal((MainMenuWindows.Tale, end.Title), (Focused, Screen<TaleController>().Tale.Value!.Title));
        Wait(1);
        // Exactly one figure is hidden while the tale is open, and after Back all of them have to
        // be visible again.
        Assert.Single(World.All<FigureControl>(), person => !person.Body.Active); // nobody stands behind himself
        Back();
        Wait(0.5f);
        Assert.DoesNotContain(World.All<FigureControl>(), person => !person.Body.Active);
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        Dismiss();
        // The reward is handed over on either difficulty, but the coat comes only with difficulty
        // 0.
        Assert.Equal((QuestState.ClosedWithReward, difficulty == 0 ? 1 : 0), (end.State, Count(FestivalCoat)));
    }

    [Fact]
    public void Whoever_has_learnt_a_trade_is_called_to_its_bench_until_he_has_been_there()
    {
        const int blacksmithing = 16;
        Wait(12);
        var smith = World.All<FigureControl>().Single(person => person.Object.Name == "Smith");
        // Single makes sure that the smith carries one badge and no more.
        var mark = smith.Object.Children.OfType<BadgeNode>().Single();
        Assert.False(mark.Active);
        var window = Screen<PerkDetailController>();
        window.SetData(Get<PlayerPerksService>().GetPerkByID(blacksmithing));
        window.UpgradeCommand();
        Wait(3);
        Assert.Equal((true, Localization.Get("town/forge_open")), (mark.Active, Said));
        Click(smith);
        Wait(0.5f);
        Assert.Equal((MainMenuWindows.CraftingMenu, false), (Focused, mark.Active));
        Dismiss();
        // A second upgrade of the same perk must not call the player back to a bench he has
        // already been to.
        window.UpgradeCommand();
        Wait(0.5f);
        Assert.False(mark.Active);
    }

    [Fact]
    public void Whoever_has_nothing_to_open_at_least_says_something()
    {
        // The pause lets the talk of the arrival pass, so that the line read below comes from the
        // press.
        Wait(12);
        Click(World.All<FigureControl>().Single(person => person.Object.Name == "Miner"));
        Assert.Equal(Localization.Get("town/miner"), Said);
    }

    [Fact]
    public void Who_opens_a_window_has_a_word_to_say_once_it_is_closed()
    {
        Wait(12);
        Click(World.All<FigureControl>().Single(person => person.Object.Name == "Smith"));
        Wait(10);
        // The word is held back while the window is open: even after ten seconds the bubble is
        // invisible. It appears as soon as the window is dismissed.
        Assert.Equal((MainMenuWindows.CraftingMenu, 0), (Focused, Bubble.Object.Get<FadeGroup>()!.Opacity));
        Dismiss();
        Assert.Equal(1, Bubble.Object.Get<FadeGroup>()!.Opacity);
        var word = Said;
        Wait(10);
        // Another line may be under way by now, so only the same word still being spoken counts as
        // a failure.
        Assert.False(Bubble.IsSpeaking && Said == word);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(540, 960)]
    [InlineData(1280, 1024)]
    [InlineData(1280, 720)]
    public void Whoever_speaks_hides_no_button_and_does_not_begin_again_after_a_window(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Wait(12);
        foreach (var person in (string[])["Miner", "Baker", "Cat"])
        {
            World.All<FigureControl>().Single(somebody => somebody.Object.Name == person).Click();
            Wait(3);
            var words = ((Node)Bubble.Object).Corners.Area;
            Assert.True(words.Left >= 0 && words.Right <= width, $"{person} is not read whole");
            // Within gives what two areas share, so an empty result means that they do not touch.
            // The figures themselves are left out, as are controls without navigation.
            Assert.All(CanvasInput.Selectables.Where(control => control is not FigureControl && control.Navigation != Navigation.None),
                control => Assert.True(control.Node.Corners.Area.Within(words).IsEmpty, $"{person} over {control.Object.Path}"));
            Assert.True(((Node)World.First<InfoBoardView>()!._board).Corners.Area.Within(words).IsEmpty, $"{person} over the notice board");
            var line = Said;
            Click("ui/settings");
            Wait(0.5f);
            Dismiss();
            // The window cuts the line short. Closing it may bring a new line but not this one
            // again.
            Assert.False(Bubble.IsSpeaking && Said == line);
        }
    }

    [Fact]
    public void Nobody_repeats_what_was_said_last()
    {
        var talk = Get<TownTalk>();
        for (var (i, last) = (0, talk.Next(_ => true)); i < 300; i++)
        {
            // Every third turn, from the first on, lets only the smith speak, which makes 100 of
            // the 300. The smaller choice makes a repetition far more likely to show.
            var line = talk.Next(voice => i % 3 > 0 || voice == TownVoice.Smith);
            Assert.NotEqual(last, line);
            // Next can return null when nobody has anything to say. The last real line is kept
            // over such a turn, so a repetition after a silence is caught too.
            last = line ?? last;
        }
    }
}
