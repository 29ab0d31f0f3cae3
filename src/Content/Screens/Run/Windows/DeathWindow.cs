/*
 * Builds the window in which a fallen hero gets up again or gives up, in one of two layouts: a
 * calm one without a clock and one with a lamp that burns down. Both fill the same GameDeathView
 * with three prices, a cancel button, the last blow and the toll of rising; Answer then ties the
 * buttons to that view, and Open makes the window and sets what going back does. LastBlow and
 * PriceOfRising return nodes that carry a component of the same name, which the layouts fetch
 * again for the view.
 */
using Quendal.Core;
using Quendal.UI;
using Price = Quendal.Content.Widget<Quendal.UI.PaymentPriceController, Quendal.Content.ButtonNode>;

namespace Quendal.Content;

/// <summary>
/// The hero lies on the floor, in sight with those around him, and can get up again. Where notices are read, his lamp burns for five seconds, unless he asks it
/// to wait.
/// </summary>
internal static class DeathWindow
{
    /// <summary>The side of the lamp, that of whoever struck him down, and the width of what he reads.</summary>
    private const float LampSide = 140, Face = 52, WordsWidth = 640;

    /// <summary>
    /// The choice is made anew at each call, and only here; both layouts open under the same window
    /// id, so callers need not know which one they got.
    /// </summary>
    public static Node Build() => GuildNotices.BringClocks ? Timed() : Calm();

    /// <summary>
    /// Who felled him is read first, then what it costs to get up, beside the lamp that goes out with him. What is free stands first. Where nothing
    /// is, gems that he has won burn in his lamp, and no button has a price: nobody is to smell a till as he falls.
    /// </summary>
    private static Node Calm()
    {
        // The widths are tied together: Kindle is what the skull button leaves of the room, 520 -
        // 312 = 208. Whoever changes Room or ForSkulls changes the gem button as well.
        const float LargeFace = 96, Lamp = 104, Choice = 690, Room = 520, Verb = 290, ForSkulls = 312, Kindle = Room - ForSkulls;
        const float InTall = 1.3f; // there is room for larger print

        var lastBlow = LastBlow(LargeFace, Fonts.Heading with { Size = 34 });
        var toll = PriceOfRising(Room, Fonts.Small);
        var free = Widgets.Price(null, Verb, Sizes.Button, "ui/get_up");
        var skulls = Widgets.Price(null, ForSkulls, Sizes.Button, "ui/get_up");
        var gems = Widgets.Price(null, Kindle, Sizes.Button, "ui/light_lamp");
        // The words take what the button and the gap leave, so the free row comes to exactly Room:
        // 290 + gap + (520 - 290 - gap) = 520.
        var nextTime = Kit.Words("", Fonts.Small, Tones.Text, Align.Left).Sized(Room - Verb - Sizes.Gap, Sizes.Button);
        // One gap narrower than the skull button, so that with the gap and the gem button the row
        // is again 312 + 208 = 520 wide, and the gem button starts where the skull button above it
        // ends.
        var burns = Kit.Words("", Fonts.Small, Tones.Text, Align.Left).Sized(ForSkulls - Sizes.Gap, Sizes.Button);
        var aboveFree = Kit.Box().Growing();
        var oil = Kit.Box(Kit.Icon(Icons.Gem, 46).At(Anchor.Bottom, -30, -14), Kit.Icon(Icons.Gem, 46).At(Anchor.Bottom, 30, -14),
            Kit.Icon(Icons.Gem, 58).At(Anchor.Bottom, 0, -24)).Named("Oil").Over();
        var giveUp = Kit.Button("ui/give_up", Tones.Neutral, width: 232);
        // No timer and no replacement for the skull button are given here; only the timed layout
        // sets those two. The free price takes the place that the advert has there.
        var view = new GameDeathView
        {
            _revivePrice = gems.Controller,
            _adsRevivePrice = free.Controller,
            _extraRevivePrice = skulls.Controller,
            _extraReviveParent = skulls,
            _cancelButton = giveUp,
            _lastBlow = lastBlow.Get<LastBlow>(),
            _price = toll.Get<PriceOfRising>(),
            _nextTime = nextTime.Label.Localized("ui/revive_next"),
            _burns = burns.Label.Localized("ui/lamp_burns"),
            _aboveFree = aboveFree,
            _oil = oil,
        };
        Answer(view, gems, free, skulls, giveUp);
        var kindle = gems.Get<PaymentPriceView>()!;
        // Replaces what the price view does to the button's look when it is free: here it only
        // becomes neutral.
        kindle.UseFreeScheme = _ => gems.Look.Control.Tone = Tones.Neutral;
        // The currency has to be hidden before the next line drops the reference, for afterwards
        // it can no longer be reached through this field.
        kindle._currencyParent!.Active = false;
        kindle._currencyParent = null;

        // each way lies where none of the others did: nobody pays who only presses once more where he got up the last time
        var ways = Kit.Column(8, Align.Left,
            aboveFree,
            Kit.Row(Sizes.Gap, free.AsMain(), nextTime).Named("Free way"),
            Kit.Column(0, Align.Left, toll).Growing(2),
            skulls.AsMain(skulls.Controller.IsValid),
            Kit.Row(Sizes.Gap, burns, gems.AsMain(gems.Controller.IsValid)).Named("Gems"));
        // Lamp, gap, ways and side padding need 104 + 20 + 520 + 2 * 20 = 684 of the 690 in
        // Choice. In height a wide window is filled exactly, 210 + 2 * 14 = 238, and a tall one
        // takes 268 + 28 = 296 of 300. A further row needs new numbers here and in the places
        // below.
        var choice = Kit.Plate(Tones.Raised).With(new RowLayout { Gap = 20, Padding = new Margins(20, 14), Align = Align.Center }).Holding(
            Kit.Box(Kit.Glow("#ffb03060", Lamp * 1.5f).At(Anchor.Center), Kit.Icon(Icons.Lantern, Lamp).At(Anchor.Center), oil).Named("Lamp").Sized(Lamp, Lamp),
            ways.Shaped(isWide => ways.Sized(Room, isWide ? 210 : 268)));
        // Scales the whole plate instead of its fonts, so 690 by 300 is seen as 897 by 390 in a
        // tall window; its neighbours there have to leave that room.
        choice.Shaped(isWide => choice.LocalScale = new Vector3(isWide ? 1 : InTall));
        var sides = new ColumnLayout();
        var head = Kit.Box(lastBlow).Named("Head line").With(sides);
        head.Shaped(isWide => sides.Align = isWide ? Align.Left : Align.Center);
        // Each part has a place for a wide window and one for a tall one, as x, y, width and
        // height. Wide, they stand side by side: 24 to 512, 518 to 1208, 1226 to 1454. Tall, they
        // stand one below the other. Going back does nothing here, so giving up takes its own
        // button.
        return Open(view, new GameDeathController { _isFreeOfNotices = true }, () => { }, Kit.Footing("ui/revive",
            head.Put((24, 44, 488, 190), (38, 32, 940, 102)),
            choice.Put((518, 12, Choice, 238), (60, 136, Choice, 300)),
            giveUp.Put((1226, 85, 228, Sizes.Button), (348, 538, 320, Sizes.Button))));
    }

    private static Node Timed()
    {
        const float Main = 264, Other = 200;
        var advert = Widgets.Price(null, Main, Sizes.Button, "ui/get_up");
        var gems = Widgets.Price(null, Other, Sizes.Button);
        var skulls = Widgets.Price(null, Other, Sizes.Button);
        var (lastBlow, toll) = (LastBlow(Face, Fonts.Text), PriceOfRising(WordsWidth));
        var forSkulls = Kit.Row(Sizes.Gap, Kit.Words("ui/revive_skulls", Fonts.Small).Sized(120, Sizes.Button), skulls);
        // This one timer goes to the view and to the lamp, so the ring shows the same five seconds
        // that the view works with.
        var timer = new TimerController { _maxTime = 5, _roundToInt = true };
        var giveUp = Kit.Button("ui/give_up", Tones.Neutral, width: Main);
        var price = Kit.Words("ui/revive_price", Fonts.Small, Tones.Quiet).Sized(Main, Sizes.Button);
        // The view is given this box, while NoAdsView is given the words inside it; each thus
        // holds a node of its own. The gem button has a box for the same reason.
        var noSkulls = Kit.Box(price).Sized(Main, Sizes.Button);
        var view = new GameDeathView
        {
            _revivePrice = gems.Controller,
            _adsRevivePrice = advert.Controller,
            _extraRevivePrice = skulls.Controller,
            _extraReviveParent = forSkulls,
            _withoutExtraRevive = noSkulls,
            _cancelButton = giveUp,
            _timer = timer,
            _lastBlow = lastBlow.Get<LastBlow>(),
            _price = toll.Get<PriceOfRising>(),
        };
        Answer(view, gems, advert, skulls, giveUp);
        gems.AsMain(gems.Controller.IsValid);
        skulls.AsMain(skulls.Controller.IsValid);

        var forGems = Kit.Box(gems).Sized(Other, Sizes.Button);
        var words = Kit.Column(8, Align.Left, lastBlow, toll);
        var ways = Kit.Column(8, Align.Left,
            Kit.Row(Sizes.Gap, advert.AsMain(), forGems).Named("Ways back"),
            Kit.Row(Sizes.Gap, giveUp, forSkulls, noSkulls).Named("Last ways"));
        // Going back does the same as pressing the lamp: it asks for time and does not end the
        // run.
        return Open(view, new GameDeathController(), view.UI_Wait, Kit.Footing("ui/revive",
            Lamp(timer, view.UI_Wait).Put(24, 36, LampSide, LampSide),
            words.Put((184, 28, WordsWidth, 212), (184, 32, 800, 220)),
            ways.Put((846, 8, 610, 192), (184, 272, 800, 192)),
            Kit.Words("ui/revive_text", Fonts.Small, Tones.Text, Align.Left).Put((846, 194, 630, 66), (184, 470, 800, 66))),
            new NoAdsController { _offer = ShopCatalogue.NoAds }, new NoAdsView { _ads = [price, forGems] });
    }

    /// <summary>
    /// The three prices are of one type, so arguments in the wrong order still compile and would
    /// tie a button to another way of paying. The order is gems, advert or free, skulls.
    /// </summary>
    private static void Answer(GameDeathView view, Price gems, Price advert, Price skulls, ButtonNode giveUp)
    {
        gems.Controller.OnPaymentInvoked = _ => view.UI_OnBuyButtonClicked();
        advert.Controller.OnPaymentInvoked = _ => view.UI_OnVideoButtonClicked();
        skulls.Controller.OnPaymentInvoked = _ => view.UI_OnExtraReviveButtonClicked();
        giveUp.Control.Clicked = view.UI_OnCancelButtonClicked;
    }

    /// <summary>
    /// The way back is set after the window is made, because the WindowView it belongs to is looked
    /// up in the finished node. The offer and the view come first among the components, then
    /// whatever a layout adds.
    /// </summary>
    private static Node Open(GameDeathView view, GameDeathController offer, Action back, WindowNode frame, params Component[] others)
    {
        offer._onStay = () => World.First<CursorHome>()?.ForgetWayBack(); // it led from the button that ends the run
        var window = Parts.Window(Windows.GameDeath, frame, [offer, view, .. others]);
        window.Get<WindowView>()!.Back = back;
        return window;
    }

    /// <summary>
    /// The component sits on the returned row itself, where both layouts look for it with Get;
    /// wrapping the row in another node here would leave them without it.
    /// </summary>
    public static Node LastBlow(float side = 104, Font? font = null)
    {
        var picture = Kit.Picture(null, side);
        var words = Kit.Words("", font ?? Fonts.Label, align: Align.Left);
        var bossLeft = Kit.Words("", Fonts.Small, Tones.Coins, Align.Left);
        return Kit.Row(16, picture, Kit.Column(4, Align.Left, words, bossLeft)).Named("Last blow").With(new LastBlow
        {
            _name = words.Label.Localized("ui/last_blow"),
            _bossLeft = bossLeft.Label.Localized(),
            _picture = picture.Image,
            _pictureOf = CreatureFaces.Of,
            _trap = Icons.Thorns,
        });
    }

    /// <param name="width">That a line may have.</param>
    /// <param name="font">Of the health with which he gets up.</param>
    public static Node PriceOfRising(float width, Font? font = null)
    {
        // Only the cracks take the caller's font; the wounds are always small.
        var (cracks, wounds) = (Line(font ?? Fonts.Text, Tones.Coins), Line(Fonts.Small, Tones.Text));
        return Kit.Column(6, Align.Left, cracks, wounds).Named("Price").With(new PriceOfRising
        {
            _words = wounds.Label.Localized(),
            _cracks = cracks.Label.Localized("ui/price_cracks"),
        });

        TextNode Line(Font font, Color colour)
        {
            var line = Kit.Words("", font, colour, Align.Left).With(new EvenLines { Longest = width });
            // The print keeps its size, and the width is left to EvenLines, whose longest line is
            // the one the caller allows.
            line.Label.Shrinks = false;
            return line;
        }
    }

    /// <summary>A lamp in a ring that burns down, unless it is pressed.</summary>
    private static Node Lamp(TimerController timer, Action wait)
    {
        // A whole disc, of which the two layers painted after it cover the middle, so only its rim
        // is left to burn down.
        var ring = Kit.Layer(Shapes.Disc, ("#fff0a8", "#ff8a2c"));
        ring.FillFrom = FillFrom.Clockwise;
        return Parts.Part("Timer", [timer, new TimerView { _fillImage = ring }],
            Kit.Paint(
                Kit.Layer(Shapes.Glow, "#ffb03070", -50),
                Kit.Layer(Shapes.Pill, Tones.Edge, -6),
                ring,
                Kit.Layer(Shapes.Pill, Tones.Edge, 16),
                Kit.Layer(Shapes.Pill, Tones.Inset, 21)).Over(),
            Kit.Icon(Icons.Lantern, 80).At(Anchor.Center),
            Kit.Disc(Tones.Neutral, Icons.Pause).At(Anchor.BottomRight)).Sized(LampSide, LampSide).Touchable(wait).Tip("ui/lamp_waits");
    }
}
