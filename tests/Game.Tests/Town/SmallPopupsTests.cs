/*
 * Plays through the small popups of the running town: the rating offer, the update notice, the
 * level-up window, the notice board, the settings and the busy store. The test class is itself the
 * store page: BeforeStart puts the instance into Outside.StorePage, and what the game asks of it
 * lands in _store. The tests set a remote value or give a product, let the greeting cycle or a
 * press do its work, and then look at the focused window and the state behind it.
 */
using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class SmallPopupsTests : RealTown, IStorePage
{
    /// <summary>
    /// Holds "rating" and "page" in the order of the calls. xUnit makes a new instance for each
    /// case, so the list starts empty.
    /// </summary>
    private readonly List<string> _store = [];

    private static IEnumerable<DungeonData> Challenges =>
        Get<GameDesignDatabase>().Dungeons.Values.Where(dungeon => dungeon.ID >= DungeonService.ChallengeDungeonsIDs);

    private static MainMenuOnLoadedHandler Greeting => Screen<MainMenuOnLoadedHandler>();

    void IStorePage.AskForRating() => _store.Add("rating");

    void IStorePage.Open() => _store.Add("page");

    [Theory]
    [InlineData("ui/rate", "Done", 4)]
    [InlineData("ui/rate_never", "Done", 0)]
    [InlineData("ui/later", "RemindMeLater", 0)]
    [InlineData("Escape", "RemindMeLater", 0)]
    public void Every_answer_to_the_rating_offer_is_kept_and_the_greeting_goes_on(string answer, string state, int stars)
    {
        Get<QuendalRemoteConfig>().RateApp.Value!.Enabled = true;
        Greeting.IAPOfferBoughtDuringLoadCycle = true;
        Greeting.HandleCycle();
        Wait(0.7f);
        // The rating cannot be sent before a star is chosen, so the star has to be pressed first.
        // It is pressed in all four cases, which shows that the other answers drop the four stars
        // again and keep 0.
        Assert.Equal((MainMenuWindows.RateUs, false), (Focused, Hands.ButtonsFor("ui/rate").Single().Interactable));
        Click("Star 4");
        if (answer == "Escape")
            Back();
        else
            Click(answer);
        // The expected stars also tell whether the store was asked: with 4 "rating" must be in the
        // list, with 0 it must not.
        Assert.Equal((null, true, stars > 0), (Focused, Greeting.LoadCycleDone, _store.Contains("rating")));

        Kill();
        Assert.Equal((state, stars), (Get<RateAppService>().State.ToString(), Get<RateAppService>().Stars));
    }

    [Fact]
    public void A_newer_version_is_told_once_and_a_run_begun_afterwards_is_not_offered_again()
    {
        var remote = Get<QuendalRemoteConfig>();
        // With equal versions there is nothing to tell, and the cycle is done as soon as
        // HandleCycle returns.
        remote.Version.Value = Quendal.Engine.Host.Version;
        Greeting.HandleCycle();
        Assert.True(Greeting.LoadCycleDone);

        remote.Version.Value = "1.4.2";
        Greeting.HandleCycle();
        Wait(1.7f);
        Assert.True(Shows("Version 1.4.2 is ready."));
        Click("ui/update");
        // Single also fails if the press opened the store page twice. The window stays open behind
        // it and needs its own Back.
        Assert.Equal((MainMenuWindows.AppUpdate, "page"), (Focused, _store.Single()));
        Back();
        Assert.True(Greeting.LoadCycleDone);

        var offered = false;
        MainMenuOnLoadedHandler.OnContinueOffered += () => offered = true;
        Play();
        Assert.False(offered);
    }

    [Fact]
    public void A_new_level_gives_what_its_popup_shows_and_tells_of_each_challenge_that_it_opens()
    {
        List<string> told = [];
        var levels = Get<UserProfileService>().LevelSystem;
        while (levels.CurrentLevel < 25)
        {
            // One point more than is missing: with 40 of 100 held, 61 are given, so the level is
            // surely passed.
            Give(ProductID.XPAccount, levels.NextLevelExperiences + 1 - levels.Experiences);
            Assert.Equal(Windows.LevelUp, Focused);
            // A product may come in several stacks, hence the lookup and the sum further down. The
            // counts are taken while the popup is open, so the rewards have to arrive through its
            // closing.
            var shown = Screen<LevelUpController>().Rewards.ToLookup(stack => stack.ProductID, stack => stack.Count);
            var before = shown.ToDictionary(product => product.Key, product => Count(product.Key));
            told.AddRange(Challenges.Select(challenge => challenge.Name).Where(name => Shows($"New under Events: {Localization.Get(name)}")));
            Manager.Close(Windows.LevelUp);
            Assert.All(shown, product => Assert.Equal(product.Sum(), Count(product.Key) - before[product.Key]));
        }

        var open = Get<ChallengeDungeonService>().ActiveDungeons.Value;
        // The order counts as well: names were gathered level by level, so the open challenges are
        // sorted by their level before the two lists are compared.
        Assert.Equal(open.OrderBy(challenge => challenge.UnlockAtLevel).Select(challenge => challenge.Name), told);
    }

    [Fact]
    public void The_board_falls_back_to_English_and_goes_when_it_is_empty()
    {
        var board = Get<QuendalRemoteConfig>().Board;
        board.Value = new BoardConfigData { en = "Hello", de = "Hallo", pl = "" };
        AppSettings.Instance.Language.Value = 15;
        Assert.True(Shows("Hallo"));
        AppSettings.Instance.Language.Value = 27;
        Assert.True(Shows("Hello"));
        board.Value = null;
        Assert.False(World.First<InfoBoardView>()!._board.Active);
    }

    [Fact]
    public void The_performance_display_stays_as_it_was_left_when_the_settings_open_again()
    {
        Click("ui/settings");
        var toggle = World.First<AppSettingsView>()!._debugModeSwitch;
        Click(toggle);
        Back();
        Click("ui/settings");
        // Both sides are checked, the switch in the window and the display itself, since either
        // could lose its state alone.
        Assert.True(toggle.IsOn && Outside.Overlay is { ShowsFrameRate: true, ShowsMemory: true });
        Click(toggle);
        Back();
        Click("ui/settings");
        Assert.False(toggle.IsOn || Outside.Overlay.ShowsFrameRate);
    }

    [Fact]
    public void While_the_store_is_busy_nothing_can_be_pressed()
    {
        var isBusy = Get<ShopService>().ShowIAPLoadingScreen;
        isBusy.Value = true;
        Host.Step();
        Click((Node)World.ByName("ui/settings")!);
        Assert.Null(Focused);
        isBusy.Value = false;
        Host.Step();
        // The same button works once the flag is down, so it was the flag that held back the first
        // press.
        Click("ui/settings");
        Assert.Equal(MainMenuWindows.Settings, Focused);
    }

    private protected override void BeforeStart() => Outside.StorePage = this;
}
