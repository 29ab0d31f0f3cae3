using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Three power-ups, of which the hero buys one.</summary>
internal static class AltarWindow
{
    /// <summary>From this aspect ratio on, three wide cards fit.</summary>
    public const float WideFrom = 1.35f;

    /// <summary>More kinds of creatures than this never come before the next altar; they are as wide as two cards.</summary>
    private const int MostFaces = 9;

    private const float Height = 1080, WideWidth = 3 * CardNode.WideWidth + 112;

    public static Node Build() => Build(
        new AltarController { _id = Windows.AttributeAltar }, "ui/altar",
        Reroll(new UpgradeAltarRerollController(), GuildNotices.AreOn ? "ui/reroll" : "ui/reroll_free", 540).Sized(592, Sizes.Button).At(Anchor.Bottom, 0, -8),
        FirstKeys().At(Anchor.Bottom, 0, 12));

    /// <summary>Only the card that costs murk is not free.</summary>
    public static Node Relic() => Build(new AltarController { _id = Windows.RelicAltar, CoinsOfferForFree = { Value = true } }, "ui/relic_altar");

    public static Node Weapon() => Build(new AltarController { _id = Windows.WeaponUpgradeAltar }, "ui/weapon_altar");

    /// <param name="title">With "_text" behind it, it is the key of the prompt.</param>
    private static Node Build(AltarController controller, string title, Node? reroll = null, Node? keys = null)
    {
        var height = reroll is null ? Height - Sizes.Button - Sizes.Gap : Height;
        var cards = Kit.Row(Sizes.Gap).Named("Cards");
        var text = Kit.Words("", Fonts.Text, Tones.Quiet);
        var list = new ListController();
        var listView = new ListView { _listItem = PowerUpCards.Ware, _itemsParent = cards };
        var view = new AltarView { _cards = list, _cardsView = listView, _text = text.Label.Localized(), _prompt = $"{title}_text" };
        var frame = Kit.Window(title, height, view.UI_CloseClick);
        CardNode.Grow(frame.Panel).Shaped(isWide => frame.Panel.Size = frame.Panel.Size with { X = isWide ? WideWidth : Sizes.Window }, WideFrom);
        var murk = Kit.CorruptionBar(300);
        var purse = Kit.Row(56, Hud.RunCounter(ProductID.Skull, Icons.Skull, Tones.Text), murk);
        var faces = Enumerable.Range(0, MostFaces).Select(_ => Kit.Picture(null, 60)).ToList();
        var coming = Kit.Row(16, Kit.Words("ui/altar_coming", Fonts.Text, Tones.Coins), Kit.Row(8, faces)).Named("Next come");
        frame.Body.Holding(
            purse.At(Anchor.Top, 0, 4),
            coming.At(Anchor.Top, 0, 10),
            text.Sized(900, 40).At(Anchor.Top, 0, -54),
            CardNode.Grow(Parts.Part("Offer", [list, listView], cards.At(Anchor.Center)).Sized(0, CardNode.Height)).At(Anchor.Top, 0, -110));
        if (reroll is not null)
            frame.Body.Holding(reroll);
        if (keys is not null)
            frame.Body.Holding(keys);
        controller._closeHandlers = [frame.CloseButton!];
        controller._isHasty = () => CursorHome.IsHasty;
        return Parts.Window(controller.ID, frame, controller, view, new AltarMurkView { _bar = murk.Progress, _text = murk.Label },
            new NightAltarView { _purse = purse, _coming = coming, _faces = faces.ConvertAll(face => face.Image), _pictureOf = CreatureFaces.Of });
    }

    /// <summary>How to choose a card and take it, at the very first altar. It has no other offers, so their place is free.</summary>
    private static Node FirstKeys()
    {
        var keyboard = Kit.Row(10, Cap("A", 50), Cap("D", 50), Cap("Enter", 110));
        var pad = Kit.Row(24, Kit.Stick(64), Kit.FaceButtons(64, Anchor.Bottom));
        return Kit.Box(keyboard.At(Anchor.Center), pad.At(Anchor.Center)).Named("Keys")
            .With(new ByDevice { Keyboard = keyboard, Pad = pad, IsHiddenForMouse = true }, new DisableIfForestTutorialIsDone()).Sized(300, 64);

        static Node Cap(string key, float width) => Kit.Box(Kit.KeyCap(key).At(Anchor.Center)).Sized(width, 46);
    }

    /// <summary>A button that asks for another offer, with how often the hero may still do so, and the way to a game without adverts.</summary>
    public static Node Reroll(BaseRerollController controller, string verb, float width)
    {
        var count = new RerollBadgeController();
        var noAds = GuildNotices.AreOn ? Widgets.NoAds() : null;
        var price = Widgets.Price(null, width, verb: verb, icon: Icons.Reroll);
        var view = new RerollView { _rerollController = controller, _price = price.Controller, _count = count, _noAdsMarker = noAds };
        price.Controller.OnPaymentInvoked = _ => view.UI_RerollClick();
        price.Look.Badged(count);
        return Parts.Part("Reroll", [controller, view], Kit.Row(Sizes.Gap, price, noAds).At(Anchor.Center));
    }
}
