/*
 * Builds the card of one challenge dungeon and keeps its texts, clock and buttons in step with a
 * ChallengeDungeonController. Build makes the nodes and subscribes to the controller's values;
 * Dungeon fills the scene and the facts with what the DungeonThumbnailController shows. Several
 * values decide together which line stands above the buttons, so each of their handlers ends in
 * TellWhenFree, which works everything out again and then places the clock. Arrange runs by the
 * card's size and moves scene and facts, whose nodes Build therefore makes itself and hands to
 * Dungeon.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A challenge dungeon's scene and name, how far the player came, his entries, its merchant and the way in.</summary>
internal static class ChallengeCard
{
    /// <summary>
    /// The description and the entry box both take this size, so coordinates within one of them
    /// match those in the other.
    /// </summary>
    private const float FactsWidth = 540, FactsHeight = 422, EnterWidth = 406;

    public static Node Build()
    {
        var card = Kit.Showcase(Tones.Teal, 40);
        // It has no size yet; Arrange gives it one as soon as the card's own is known.
        var light = Kit.Halo(Tones.Teal.Upper, 0);
        var dungeon = new DungeonThumbnailController { _dungeonSprites = SheetIcons.Dungeons };
        var entries = Kit.Words("", Fonts.Text, Tones.Gain, Align.Left);
        var comeAgain = Kit.Words("ui/event_free_tomorrow", Fonts.Text, Tones.Gain, Align.Left).Hidden();
        var oldGear = Kit.Words("ui/event_old_gear", Fonts.Small, Tones.Coins, Align.Left).Hidden();
        var countdown = Widgets.Countdown(new BaseCountdownController());
        var clock = Kit.Box(countdown.Sized(200, 48)).Over();
        // The clock's height depends on the shape of the screen as well as on the lines, so a
        // change of shape has to place it again.
        clock.InSmall(_ => PlaceClock());
        var standing = Kit.Box();
        // Null where notices bring no clocks; the controller then gets no badge, and the button
        // below is added without one.
        var badge = GuildNotices.BringClocks ? new EnterChallengeDungeonBadgeController() : null;
        var merchant = Kit.IconButton(Icons.Shop, Tones.Neutral, side: Sizes.LargeButton).Named("ui/event_merchant").Tip("ui/event_merchant");
        // The callback given here is empty on purpose: entering hangs on OnPaymentInvoked, which
        // is set below once the view exists.
        var enter = Widgets.Pay("ui/play", _ => { }, EnterWidth).BeginsWhenFree().Named("Enter");
        var verb = enter.Look.Label.Localized(GuildNotices.BringMoney ? "ui/free" : "ui/play");
        var locked = Kit.Button("ui/play", Tones.Yes, null, EnterWidth, Sizes.LargeButton, Icons.Lock).Named("No entry");
        var controller = new ChallengeDungeonController { _enterBadgeController = badge };
        // While entries are left, their line has the colour of a gain and the clock shows only
        // where notices bring clocks. With none left the line turns to the bad colour and the
        // clock shows in either case.
        var view = new ChallengeDungeonView
        {
            _dungeonThumbnail = dungeon,
            _paymentPriceController = enter.Controller,
            _countdownController = countdown.Controller,
            _entries = entries.Label.Localized("ui/event_entries"),
            _shopParent = merchant,
            _enterButton = enter,
            _lockerEnterButton = locked,
            _anyEntry = any => (entries.Label.Color, clock.Active) = (any ? Tones.Gain : Tones.Bad, !any || GuildNotices.BringClocks),
        };
        enter.AsMain(controller.IsNew, Priority.New).Controller.OnPaymentInvoked = _ => view.UI_Enter();
        // A free price alone does not make the button say so: without BringMoney it keeps the word
        // for playing. The price also decides whether the line about coming again applies, hence
        // the second step.
        controller.EnterPrice.OnValueChanged += price =>
        {
            verb.LocID = price.PaymentType == PaymentType.Free && GuildNotices.BringMoney ? "ui/free" : "ui/play";
            TellWhenFree();
        };
        countdown.Look.At(Anchor.Right);
        merchant.Control.Clicked = view.UI_Shop;
        locked.Interactable = false;
        // A disabled button takes no ordinary click, so this component answers the press and moves
        // the button and the entries that are the reason.
        locked.With(new DisabledButtonClick { OnDisabledButtonClick = () => Motions.Refuse(locked, entries.Label) });
        controller.Entries.OnValueChanged += _ => TellWhenFree();
        controller.IsGearBehind.OnValueChanged += _ => TellWhenFree();
        // A dungeon has to be there when this value changes, as its ID is read without a check.
        // Card and halo take their tone from the same ID.
        controller.DungeonData.OnValueChanged += shown =>
        {
            card.Showcase(ToneOf(shown!.ID));
            light.Light = ToneOf(shown.ID).Upper;
            TellWhenFree();
        };

        // Empty here; Dungeon fills it, while Arrange moves it together with the entry box.
        var description = new Node();
        var entry = Kit.Box(
            entries.Put(20, 180, 300, 44),
            comeAgain.Put(20, 180, FactsWidth - 40, 44),
            oldGear.Put(20, 180, FactsWidth - 40, 44),
            clock,
            merchant.At(Anchor.BottomLeft),
            (badge is null ? enter : enter.Badged(badge)).At(Anchor.BottomRight),
            locked.At(Anchor.BottomRight));
        return Parts.Part("Challenge", [new ListItemController(), controller, view],
            card.Over().Holding(Dungeon(dungeon, light, description, standing).Over(), entry).With(new BySize { Arrange = Arrange }));

        // whoever goes in as often as he likes reads of no number: his gear has that line, or the other two stand in the middle
        void TellWhenFree()
        {
            // With one entry at most, the line about coming again shows while the count is below
            // one. With a most of 0 it shows only if the price is a product. With 3 neither line
            // shows, whatever the gear. Both lines lie in the same place, so old gear gives way to
            // the other.
            var most = controller.EntriesMax.Value;
            comeAgain.Active = most == 1 ? controller.Entries.Value < 1 : most == 0 && controller.EnterPrice.Value.PaymentType == PaymentType.Product;
            oldGear.Active = controller.IsGearBehind.Value && most <= 1 && !comeAgain.Active;
            // The facts move from 200 to 224 when a line stands above them: a most of 1 with the
            // entry still there and gear not behind gives 200.
            standing.Put(20, most > 1 || comeAgain.Active || oldGear.Active ? 224 : 200, FactsWidth - 40, 68);
            PlaceClock();
        }

        // beside the shorter of two lines
        void PlaceClock() => countdown.At(Anchor.TopRight, -16, comeAgain.Active || oldGear.Active ? -216 : ByShape.IsSmall ? -172 : -202);

        // the facts stand below the scene, or beside it in a card that is wider than high
        void Arrange(Vector2 size)
        {
            // A card of 914 by 488 is lying: the scene gets 914 - 540 - 36 = 338 a side and starts
            // (488 - 338) / 2 = 75 down, and the facts are shifted by (422 - 488) / 2 = -33, which
            // centres them too. One of 600 by 1004 stands: the scene has 580 a side and the facts
            // begin 552 down.
            var isLying = size.X > size.Y;
            var side = MathF.Min(isLying ? size.X - FactsWidth - 36 : 580, 580);
            light.Put(isLying ? 4 : 10, isLying ? (size.Y - side) / 2 : 4, side, side);
            foreach (var facts in (Node[])[description, entry])
                facts.Sized(FactsWidth, FactsHeight).At(Anchor.TopRight, -30, isLying ? (FactsHeight - size.Y) / 2 : -552);
        }
    }

    /// <summary>
    /// The halo, the facts and the box for the standing come from outside, because Build goes on
    /// moving them; here they only receive their contents.
    /// </summary>
    private static Node Dungeon(DungeonThumbnailController controller, Node light, Node facts, Node standing)
    {
        var scene = Kit.Picture(null, 0);
        var name = Kit.Words("", Fonts.Heading with { Size = 54 }, Color.White);
        var description = Kit.Words("", Fonts.Text, Tones.Quiet);
        var rooms = Kit.Words("", Fonts.Small, Tones.Quiet, Align.Left);
        var waves = Kit.Words("", Fonts.Small, Tones.Quiet, Align.Left);
        var night = Kit.Words("", Fonts.Small, Tones.Coins, Align.Left);
        var strength = Kit.Words("", Fonts.Small, Tones.Quiet, Align.Left);
        // Waves and shortest night share one place, and the view gets this box as the parent of
        // the waves, so hiding it hides both.
        var wavesOrNight = Kit.Box(waves.Over(), night.Over());
        var recommended = strength.Label.Localized("ui/event_strength");
        // The line on strength changes in two independent ways: whether the dungeon suits picks
        // its wording, and being ahead picks its colour.
        var view = new DungeonThumbnailView
        {
            _dungeonThumbnail = scene.Image,
            _name = name.Label.Localized(),
            _description = description.Label.Localized(),
            _rooms = rooms.Label.Localized("ui/dungeon_rooms"),
            _roomsParent = rooms,
            _waves = waves.Label.Localized("ui/dungeon_waves"),
            _shortestNight = night.Label.Localized("ui/dungeon_night"),
            _wavesParent = wavesOrNight,
            _recommendedLevelInfo = recommended,
            _suited = isSuited => recommended.LocID = isSuited ? "ui/event_guests" : "ui/event_strength",
            _standing = (_, isAhead) => strength.Label.Color = isAhead ? Tones.Bad : Tones.Quiet,
        };
        return Parts.Part("Dungeon", [controller, view],
            light.Holding(scene.Over(10)),
            facts.Holding(
                name.Put(0, 0, FactsWidth, 70),
                description.Put(0, 70, FactsWidth, 88),
                Kit.Well(FactsWidth, 132).At(Anchor.Top, 0, -168),
                standing.Holding(rooms.Put(0, 0, 320, 36), wavesOrNight.Put(0, 0, 320, 36), strength.Put(0, 32, FactsWidth - 40, 36))));
    }

    /// <summary>
    /// An ID without a tone of its own falls back to teal, which the card also wears until its
    /// dungeon is known.
    /// </summary>
    private static Tone ToneOf(int dungeonID) => dungeonID switch
    {
        1001 => Tones.Other,
        1002 => Tones.Ribbon,
        1003 => Tones.Ember,
        _ => Tones.Teal,
    };
}
