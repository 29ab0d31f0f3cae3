/*
 * Plays the player before the store dialog and the advert screen, by mouse and by keys. The
 * constructor lays a button over the whole canvas below them and then adds the screens. Whatever
 * is heard, from that button or from the store and advert events, goes into one list in the order
 * it came, so a test can see both what happened and what did not.
 */
using Quendal.Content;

namespace Game.Tests.Content;

/// <summary>Purchases and adverts block all input; what they show must hear the player all the same, and nothing else may.</summary>
public sealed class OutsideScreensTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly List<string> _told = [];
    private readonly Node _below;

    public OutsideScreensTests()
    {
        // Fills the canvas, so a click that gets past a dialog would leave "below" in the list.
        _below = new Node { Anchor = Anchor.Fill, Components = { new Image(), new Button { Clicked = () => _told.Add("below") } } };
        World.Add(new Node { Components = { new Canvas() }, Children = { _below } });
        World.Add(OutsideScreens.Build());
        _host.Step();
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(true, "Delivered")]
    [InlineData(false, "Cancelled")]
    public void The_store_waits_for_the_answer_to_its_question(bool buys, string told)
    {
        AskToBuy();
        Assert.Empty(_told);

        var dialog = World.First<StoreDialog>()!;
        _host.Click(buys ? dialog.Buy : dialog.Cancel);
        _host.Step(2);

        Assert.Equal([told], _told);
        // The same button must hear the player again once the question is answered, which shows
        // that the block on input was lifted.
        _host.Click(_below);
        Assert.Equal([told, "below"], _told);
    }

    /// <summary>
    /// Enter alone cancels, so the choice begins on that button. Right moves to the one that buys,
    /// and D followed by A goes there and back.
    /// </summary>
    [Theory]
    [InlineData("Cancelled", Key.Enter)]
    [InlineData("Delivered", Key.RightArrow, Key.Enter)]
    [InlineData("Cancelled", Key.D, Key.A, Key.Enter)]
    public void Keys_begin_on_the_button_that_buys_nothing(string told, params Key[] keys)
    {
        AskToBuy();

        foreach (var key in keys)
            _host.Press(key);
        _host.Step(2);

        Assert.Equal([told], _told);
    }

    /// <summary>
    /// The price is 9.99 here, where AskToBuy uses 1.99. Both the click and the key are tried, and
    /// neither may deliver. Only deliveries are listened to, so the list says nothing about
    /// failures.
    /// </summary>
    [Fact]
    public void The_store_declines_what_the_credit_does_not_cover()
    {
        _host.Store.Delivered += _ => _told.Add("Delivered");
        _host.Store.Start([new StoreProduct("Gems_2", StoreProductType.Consumable, "gems", 9.99f)]);
        _host.Step();
        _host.Store.Buy(_host.Store.Find("Gems_2")!);
        _host.Step(20);

        _host.Click(World.First<StoreDialog>()!.Buy);
        _host.Press(Key.Enter);
        _host.Step(2);

        Assert.Empty(_told);
    }

    [Fact]
    public void No_notice_is_read_twice_in_a_row()
    {
        var screen = World.First<AdvertScreen>()!;
        List<string> read = [];
        // Each round loads, shows, reads and dismisses one advert. The 90 steps at the end let it
        // run out before the next is loaded.
        for (var i = 0; i < 30; i++)
        {
            _host.Adverts.Load(AdvertKind.Rewarded);
            _host.Step(2);
            _host.Adverts.Show(AdvertKind.Rewarded);
            _host.Step(2);
            read.Add(screen.Notice.Text!.Text);
            _host.Press(Key.Enter);
            _host.Step(90);
        }

        // Pairs each notice with the one after it, 29 pairs from 30 readings. Repeats farther
        // apart are allowed as long as at least 12 different texts came up.
        Assert.All(read.Zip(read.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.True(read.Distinct().Count() >= 12);
    }

    /// <summary>
    /// Null stands for a click on the button; the keys must do the same, Escape included.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void One_early_press_takes_what_a_notice_brings(Key? key)
    {
        _host.Adverts.Rewarded += _ => _told.Add("Rewarded");
        _host.Adverts.Closed += _ => _told.Add("Closed");
        _host.Adverts.Load(AdvertKind.Rewarded);
        _host.Step(2);
        _host.Adverts.Show(AdvertKind.Rewarded);
        _host.Step(15);

        if (key is { } pressed)
            _host.Press(pressed);
        else
            _host.Click(World.First<AdvertScreen>()!.Take);
        _host.Step(30);

        // Joined into one string to check the order too: the reward comes before the closing, and
        // each comes once.
        Assert.Equal("Rewarded, Closed", string.Join(", ", _told));
    }

    /// <summary>
    /// Subscribes before the store starts, so no answer is missed, and ends with 20 steps that give
    /// the dialog time to open and take input. The tests press or click right after it.
    /// </summary>
    private void AskToBuy()
    {
        _host.Store.Delivered += _ => _told.Add("Delivered");
        _host.Store.Failed += (_, failure) => _told.Add(failure.ToString());
        _host.Store.Start([new StoreProduct("Gems_0", StoreProductType.Consumable, "gems", 1.99f)]);
        _host.Step();
        _host.Store.Buy(_host.Store.Find("Gems_0")!);
        _host.Step(20);
    }
}
