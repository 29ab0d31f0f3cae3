/*
 * Drives the town's news window and code window against a LoopbackServer on this machine. A test
 * registers an answer by path, clicks and types like a player, and then lets Await run frames
 * until the result shows. BeforeStart hands the server's address to the game, so a change to
 * _hasServer only takes effect with the next start. Pays and Lists build good answers, while the
 * server's Silence, NeverEnds and broken bodies stand for bad ones. Asked tells what the game has
 * really sent, which is how a test proves that a code went out once or not at all.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Game.Tests.Town;
using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;
using static Game.Tests.Online.LoopbackServer;

namespace Game.Tests.Online;

/// <summary>The real town against a real server.</summary>
public sealed class NewsAndCodesTests : RealTown, IDisposable
{
    /// <summary>
    /// The paths exactly as the game must ask for them, with the code in small letters and without
    /// separators. Another spelling gets the server's 404.
    /// </summary>
    private const string Code = "/redeem/code/velmora/abc12", Latest = "/redeem/news/velmora/latestDateTime", List = "/redeem/news/velmora/latest/enUS";
    private const string FiftyGems = """[{"ProductID": 2, "Count": 50}]""";
    private const string NoConnection = "redeem_code/connection_error", WrongCode = "redeem_code/wrong_code";

    /// <summary>
    /// Field initializers run before the base constructor, so both fields are set even if that
    /// constructor already calls BeforeStart.
    /// </summary>
    private readonly LoopbackServer _server = new();
    private bool _hasServer = true;

    private static string Toast => World.First<InfoMessageView>()!._text.Text;

    private static int Gems => Count(ProductID.Gems);

    /// <summary>
    /// Implemented anew for the interface, so that a caller disposing through IDisposable gets here
    /// first. The server goes before the town, which releases answers that are still held.
    /// </summary>
    void IDisposable.Dispose()
    {
        _server.Dispose();
        Dispose();
    }

    [Theory]
    [InlineData("the popup is closed")]
    [InlineData("the game is killed")]
    public void A_typed_code_pays_once_however_it_is_written(string then)
    {
        _server.Answers[Code] = Pays(FiftyGems);
        var before = Gems;
        Click("ui/settings");
        Click("ui/settings_redeem");
        // Capitals, blanks, the hyphen and the accented letter must be gone before the code is
        // sent, as only the path ending in abc12 has an answer.
        Enter(" Ab-C 12 é");
        Await(() => Focused == MainMenuWindows.Rewards);
        Assert.Single(Manager.OpenedWindows);
        if (then == "the popup is closed")
            Dismiss();

        // In the second case the rewards are still on the screen, so the gems must have been saved
        // before the player closes them.
        Kill();
        Assert.Equal(before + 50, Gems);
        Open(MainMenuWindows.Redeem);
        Enter("ABC12");
        Assert.Equal(Localization.Get("redeem_code/already_used_code"), Toast);
        // The second spelling was recognised as used without asking the server again.
        Assert.Single(_server.Asked, Code);
    }

    /// <summary>
    /// The message depends on how the answer fails. One that breaks off, never ends or never comes
    /// is a lost connection; one that arrives whole but makes no sense is a wrong code, and so is a
    /// count too large for 32 bits. A readable payload in which nothing can be paid out asks for a
    /// newer game.
    /// </summary>
    [Fact]
    public void Each_bad_answer_gets_its_message_and_the_code_can_be_tried_again()
    {
        (Action<Stream> Answer, string Message)[] cases =
        [
            (Says("", 404), WrongCode),
            (Says("""{"success": true, "pay""", missing: 40), NoConnection),
            (Says("""{"success": true, "payload": "[]"}""", 500), WrongCode),
            (NeverEnds, NoConnection),
            (Says("<html>\u0001 what?"), WrongCode),
            (Says("null"), WrongCode),
            (_ => { }, NoConnection),
            (Pays("""[{"ProductID": 424242, "Count": 1}]"""), "redeem_code/newer_game"),
            (Pays("""[{"ProductID": 2, "Count": 1, "Rarity": 57}, {"ProductID": 2, "Count": -5}]"""), "redeem_code/newer_game"),
            (Says("""{"success": false}"""), WrongCode),
            (Says("""{"success": true}"""), WrongCode),
            (Pays("""[{"ProductID": 2, "Count": 99999999999}]"""), WrongCode),
        ];
        Open(MainMenuWindows.Redeem);
        Host.Type("abc12");
        foreach (var (answer, message) in cases)
        {
            _server.Answers[Code] = answer;
            // Emptied so that Await notices the new message even when it is the same as the last.
            World.First<InfoMessageView>()!._text.Text = "";
            Click("ui/confirm");
            Await(() => Toast != "");
            Assert.Equal(Localization.Get(message), Toast);
        }

        Host.Step();
        Assert.True(Shows(Localization.Get("ui/redeem_text")));
        // The window stays open with its text after the failures, which is why the loop can press
        // the button again without typing.
        Assert.Equal((MainMenuWindows.Redeem, "abc12"), (Focused, World.First<TextField>()!.Text));
        Assert.Empty(Get<RedeemCodeService>().UsedRedeems);

        // a server that hangs up may have used up the code: it is asked once for each press
        Assert.Equal(cases.Length, _server.Asked.Count(path => path == Code));
    }

    [Fact]
    public void A_long_code_is_sent_whole_and_its_end_can_be_seen()
    {
        // Sixty characters. Only the path with the whole code is answered, so the rewards can
        // appear only if nothing was cut off.
        var code = string.Concat(Enumerable.Repeat("abcde12345", 6));
        _server.Answers[Code.Replace("abc12", code)] = Pays(FiftyGems);
        Open(MainMenuWindows.Redeem);
        Host.Type(code);
        Host.Step();
        var text = World.First<TextField>()!.Label.Node;
        // The text's right edge must lie inside its parent, which means that the end of the line
        // is in view and not its beginning.
        Assert.InRange(text.Corners.LowerRight.X, 0, ((Node)text.Parent!).Corners.LowerRight.X);
        Host.Press(Key.Enter);
        Await(() => Focused == MainMenuWindows.Rewards);
    }

    /// <summary>
    /// Counts what the test's thread, which runs the frames, allocates between two checks. Parsing
    /// 30,000 items there would exceed the limit of 5 &lt;&lt; 20 bytes, or 5 MiB; work on another
    /// thread is not counted.
    /// </summary>
    [Fact]
    public void Megabytes_of_news_are_read_beside_the_frames()
    {
        _server.Answers[List] = Lists([.. Enumerable.Range(0, 30_000).Select(i => Item($"News {i}", "code"))]);
        Click("ui/news");
        var (before, most) = (GC.GetAllocatedBytesForCurrentThread(), 0L);
        Await(() =>
        {
            var now = GC.GetAllocatedBytesForCurrentThread();
            (before, most) = (now, Math.Max(most, now - before));
            return Shows("News 0");
        });
        Assert.InRange(most, 0, 5 << 20);
    }

    [Theory]
    [InlineData("<Gamepad>/leftStickPress", "<Gamepad>/buttonSouth", "<Gamepad>/buttonEast")]
    [InlineData("<Keyboard>/f1", "<Keyboard>/space", "<Keyboard>/escape")]
    public void Whoever_chose_the_line_by_keys_or_pad_leaves_it_first_and_then_the_window(string idle, string choose, string back)
    {
        Tap(idle);
        Open(MainMenuWindows.Redeem);
        var line = World.First<TextField>()!;
        // The line may already be typing when the window opens, and then it needs no tap.
        if (!line.IsTyping)
            Tap(choose);
        Assert.True(line.IsTyping);

        Tap(back);
        Assert.Equal((false, MainMenuWindows.Redeem), (line.IsTyping, Focused));
        Tap(choose);
        // The text must still be empty: the space that chose the line must not be typed into it.
        Assert.Equal((true, ""), (line.IsTyping, line.Text));
        Tap(back);
        Tap(back);
        Assert.Null(Focused);
    }

    [Fact]
    public void A_pad_that_chose_the_line_can_go_on_to_another_button()
    {
        Tap("<Gamepad>/leftStickPress");
        Open(MainMenuWindows.Redeem);
        Tap("<Gamepad>/buttonSouth");
        Assert.True(World.First<TextField>()!.IsTyping);
        // Moves down while the line is still typing. The next press must reach the button below
        // and close the window, not the line.
        Devices.Find("<Gamepad>/dpad")!.Stick = -Vector2.UnitY;
        Wait(0.3f);
        Tap("<Gamepad>/buttonSouth");
        Assert.Null(Focused);
    }

    /// <summary>
    /// The unknown product, the null and the negative count add nothing. The coins are held to
    /// 1,000,000 of the 2,147,483,647 asked for, and the equipment entries bring 100 pieces
    /// together, none below level 0.
    /// </summary>
    [Fact]
    public void Unknown_products_and_absurd_counts_do_no_harm()
    {
        _server.Answers[Code] = Pays("""
            [{"ProductID": 424242, "Count": 1}, null, {"ProductID": 2, "Count": -70}, {"ProductID": 1, "Count": 2147483647},
             {"ProductID": 1006001, "Count": 2000000000, "Level": -5}, {"ProductID": 1006001, "Count": 1, "Rarity": 57}]
            """);
        var bag = Get<InventoryService>().Equipments;
        var (coins, gems, pieces) = (Count(ProductID.Coins), Gems, bag.Value.Count);
        Open(MainMenuWindows.Redeem);
        Enter("abc12");
        Await(() => Focused == MainMenuWindows.Rewards);
        Dismiss();
        Assert.Equal((coins + 1_000_000, gems, pieces + 100), (Count(ProductID.Coins), Gems, bag.Value.Count));
        Assert.All(bag.Value, item => Assert.True(item.Level >= 0));
    }

    [Fact]
    public void A_silent_server_holds_up_neither_the_game_nor_the_next_code()
    {
        _server.Answers[Code] = _server.Silence;
        Open(MainMenuWindows.Redeem);
        Enter("abc12");
        Await(() => _server.Asked.Contains(Code));
        // The first request is already with the server, so this click must not send a second;
        // Asked is checked for that after the run.
        Click("ui/confirm"); // impatient
        Assert.True(Shows(Localization.Get("ui/redeem_waiting")));
        Back();
        Play();
        Assert.Single(_server.Asked, Code);

        // The first request is still held, as nothing has called HangUp. The same code must go out
        // again and pay, even so.
        _server.Answers[Code] = Pays(FiftyGems);
        Dismiss();
        Open(MainMenuWindows.Redeem);
        Enter("abc12");
        Await(() => Focused == MainMenuWindows.Rewards);
    }

    [Fact]
    public void When_the_time_is_up_a_silent_server_counts_as_no_connection()
    {
        // Shortened so that the game itself gives up. The news window shows the failure in its own
        // text, the code window as a toast.
        Host.HttpTimeLimit = TimeSpan.FromSeconds(0.3);
        _server.Answers[Code] = _server.Answers[List] = _server.Silence;
        Click("ui/news");
        Await(() => Shows(Localization.Get(NoConnection)));
        Back();

        Open(MainMenuWindows.Redeem);
        Enter("abc12");
        Await(() => Toast == Localization.Get(NoConnection));
        // The code must not count as used after a time-out, or the player could not try it again.
        Assert.Equal((MainMenuWindows.Redeem, false), (Focused, Get<RedeemCodeService>().IsUsedCode("abc12")));
    }

    [Fact]
    public void News_light_the_badge_until_they_are_read_and_their_gift_is_claimed_once()
    {
        _server.Answers[Latest] = Says("""{"success": true, "latestReleased": "2025-01-15T11:30:00+02:00"}""");
        _server.Answers[List] = Lists(Item("Thanks", "AB-c12"), Item("Too late", "old", until: "2025-01-14T00:00:00"));
        // The town was already running when the answers were set, so the game is started again to
        // ask for them.
        ComeBack();
        Await(() => World.All<NewsBadgeController>(inactiveToo: true).Single().State.Value == ShowState.New);
        Click("ui/news");
        Await(() => Shows("Too late"));
        // Two items carry a code, but one has run out, so a single claim button remains.
        Assert.Single(Hands.ButtonsFor("ui/claim"));

        // The connection closes without a word. The gift must stay claimable, as the second click
        // shows.
        _server.Answers[Code] = _ => { };
        Click("ui/claim");
        Await(() => Toast == Localization.Get(NoConnection));
        _server.Answers[Code] = Pays(FiftyGems);
        var before = Gems;
        Click("ui/claim");
        Await(() => Focused == MainMenuWindows.Rewards);
        Dismiss();

        // After a kill both the gems and the claimed state must still be there, so the button does
        // not come back.
        Kill();
        Click("ui/news");
        Await(() => Shows("Thanks"));
        Assert.Equal(before + 50, Gems);
        Assert.Empty(Hands.ButtonsFor("ui/claim"));
    }

    [Fact]
    public void A_visit_is_remembered()
    {
        _server.Answers[Latest] = Says("""{"success": true, "latestReleased": "2025-01-15T09:30:00"}""");
        Click("ui/news");
        var visit = Get<NewsService>().LastVisited;
        ComeBack();
        Assert.Equal(visit, Get<NewsService>().LastVisited);
        // The news came out half an hour before the lower bound, so the remembered visit has to
        // come from the clock and not from the release.
        Assert.InRange(visit, new DateTime(2025, 1, 15, 10, 0, 0), Host.UtcNow);
    }

    /// <summary>
    /// The release lies after the machine's clock. Remembering the visit by the clock alone would
    /// leave such news unread for good. The second case is the last whole second a DateTime can
    /// hold, where adding any more time would overflow.
    /// </summary>
    [Theory]
    [InlineData("2025-01-15T10:20:00")]
    [InlineData("9999-12-31T23:59:59")]
    public void News_from_a_clock_that_is_ahead_are_new_until_they_are_read(string released)
    {
        _server.Answers[Latest] = Says($$"""{"success": true, "latestReleased": "{{released}}"}""");
        ComeBack();
        Await(() => Get<NewsService>().AnyNewsToVisit.Value);
        Click("ui/news");
        Assert.False(Get<NewsService>().AnyNewsToVisit.Value);
    }

    [Fact]
    public void The_news_window_says_why_it_is_empty_and_shows_markup_as_text()
    {
        _server.Answers[List] = _server.Silence;
        Click("ui/news");
        Assert.True(Shows(Localization.Get("ui/news_loading")));
        // Ends the held request without an answer, which the window must report as a lost
        // connection.
        _server.HangUp();
        Await(() => Shows(Localization.Get(NoConnection)));

        Reopen(Lists(), () => Shows(Localization.Get("ui/news_empty")));
        Reopen(Says("{{{"), () => Shows(Localization.Get(NoConnection)));
        Reopen(Lists(Item("Gift", "gift")), () => Shows("Gift"));
        // A failed download must not take away the news that were already there.
        Reopen(Says("", 500), () => Get<NewsService>().DownloadFailed.Value);
        Assert.True(Shows("Gift"));

        const string marked = "<color=red>Free</color>";
        Reopen(Lists(Item(marked)), () => !Shows("Gift"));
        var row = World.First<NewsMessageView>()!;
        Host.Step();
        // One letter is drawn for each of the 23 characters. If the markup were obeyed, only the 4
        // of "Free" would be left.
        Assert.Equal(marked.Length, row._title.Letters.Length);
        Assert.False(row._giftParent.Active); // not that of the message which the row showed before

        // The answer is changed while the window is closed, since opening it is what asks the
        // server.
        void Reopen(Action<Stream> answer, Func<bool> shown)
        {
            Back();
            _server.Answers[List] = answer;
            Click("ui/news");
            Await(shown);
        }
    }

    /// <summary>
    /// The letter and its combining accent become one character, the line break and the tab become
    /// a plain line feed and a blank, and the emoji and the noncharacter at the end are dropped.
    /// The narrow no-break space stays.
    /// </summary>
    [Fact]
    public void News_written_on_another_machine_are_shown_without_boxes()
    {
        _server.Answers[List] = Lists(Item("Une fe\u0302te\u202f!\ud83c\udf89\r\nВесна\t\u65b0\ufffe"));
        Click("ui/news");
        Await(() => Shows("Une fête\u202f!\nВесна \u65b0"));
    }

    [Fact]
    public void News_with_endless_words_stay_within_their_row()
    {
        // Two hundred letters without a blank leave no place to break the line, neither in the
        // title nor in the content.
        var word = new string('m', 200);
        _server.Answers[List] = Says(JsonSerializer.Serialize(new { success = true, news = new[] { new { title = word, content = $"A word: {word}" } } }));
        Click("ui/news");
        Await(() => Shows(word));
        Host.Step();
        Assert.Empty(Legibility.Faults());
    }

    /// <summary>
    /// News without a release date get the first day of year 1. The calendars of some of these
    /// cultures do not reach back that far, so the date must be written without them.
    /// </summary>
    [Theory]
    [InlineData("ko-KR")]
    [InlineData("el-GR")]
    [InlineData("zh-TW")]
    [InlineData("ar-SA")]
    [InlineData("fa-IR")]
    public void A_date_that_the_game_cannot_write_as_the_machine_does_is_written_in_its_own_way(string machine)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(machine);
        try
        {
            _server.Answers[List] = Says("""{"success": true, "news": [{"title": "Undated", "content": "Words."}]}""");
            Click("ui/news");
            Await(() => Shows("Undated"));
            Host.Step();
            Assert.True(Shows("1/1/0001"));
            Assert.Equal("-1,234.5", TextFormat.Number(-1234.5f, 1));
        }
        finally
        {
            // Put back even when a check fails, because the thread may go on to run other tests.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Without_a_server_nothing_leads_to_the_news_and_both_windows_say_so()
    {
        // Must come before ComeBack, since BeforeStart reads it. No button leads to the news now,
        // so the windows are opened directly.
        _hasServer = false;
        ComeBack();
        Assert.Empty(Hands.ButtonsFor("ui/news"));
        Open(MainMenuWindows.News);
        Assert.True(Shows(Localization.Get("ui/news_none")));
        Back();
        Open(MainMenuWindows.Redeem);
        Assert.True(Shows(Localization.Get("ui/redeem_none")));
        Assert.Null(World.First<TextField>());
    }

    private protected override void BeforeStart() => Host.Set("Server", _hasServer ? _server.Address + "/" : "");

    /// <summary>
    /// The payload is itself JSON inside a string, so serializing escapes it and the game has to
    /// parse twice.
    /// </summary>
    private static Action<Stream> Pays(string payload) => Says(JsonSerializer.Serialize(new { success = true, payload }));

    private static Action<Stream> Lists(params object[] news) => Says(JsonSerializer.Serialize(new { success = true, news }));

    /// <summary>
    /// Without a code the item has no gift. Each item has the same ID, release and text, so tests
    /// tell them apart by title.
    /// </summary>
    private static object Item(string title, string? code = null, string? until = null) => new
    {
        id = 1,
        released = "2025-01-10T08:00:00",
        title,
        content = "Words.",
        redeemCode = code is null ? null : new { code, validUntil = until, payload = FiftyGems },
    };

    private void Enter(string code)
    {
        Host.Type(code);
        Host.Press(Key.Enter);
    }

    /// <summary>The server answers in the machine's time, not in the test's: frames go on until it has.</summary>
    private void Await(Func<bool> happened)
    {
        // The limit of 25 seconds is real time, while each frame moves the game by only a
        // millisecond. Yielding gives the server's threads their turn.
        for (var watch = Stopwatch.StartNew(); !happened(); Thread.Yield())
        {
            Assert.True(watch.Elapsed.TotalSeconds < 25, "The answer did not come");
            Host.Step(1, 0.001f);
        }
    }
}
