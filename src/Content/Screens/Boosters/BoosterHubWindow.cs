/*
 * Builds the window that lists the boosters, and the town button that leads to it. Build makes the
 * nodes first, then the view that refers to them, and hands controller, view and list to
 * Parts.Window at the end. The view shows or hides the offer through ShowOffer, which also moves
 * the list aside. Entry works apart from this and shares no nodes with it.
 */
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The boosters that the player has, each with its switch, beside the offer that takes the adverts away.</summary>
internal static class BoosterHubWindow
{
    /// <summary>
    /// Build asks twice, for the frame and for _onlyEarned, so the plain window goes with earned
    /// boosters only.
    /// </summary>
    private static bool AreForSale => GuildNotices.BringMoney;

    public static Node Build()
    {
        var list = new ListController();
        var rows = Kit.Scroll();
        var empty = Kit.Empty(Icons.Potion, "ui/boosters_none", "ui/boosters_none_text");
        // The click stays null until the view exists. The view in turn takes ShowOffer, which
        // captures offer and shelf, so both must be assigned before it is made.
        var more = Kit.Button("shop/no_ads", Tones.Other, null, 440, Sizes.LargeButton);
        var offer = Offer(more);
        var shelf = Kit.Box(rows.Over(), empty);
        var view = new BoosterHubView { _boostersListController = list, _noAdsInfo = ShowOffer, _empty = empty };
        var frame = AreForSale ? Kit.Hall("ui/boosters") : Kit.Window("ui/boosters", (1220, 640), 760);
        frame.Body.Holding(offer, shelf.Shaped(_ => ShowOffer(offer.Active)));
        more.Control.Clicked = view.UI_NoAdsInfoClick;
        return Parts.Window(MainMenuWindows.BoosterHub, frame,
            new BoosterHubController { _offer = ShopCatalogue.NoAds, _onlyEarned = !AreForSale },
            view,
            list,
            new ListView { _listItem = Parts.Entry("Booster", Row), _itemsParent = rows.Items });

        void ShowOffer(bool show)
        {
            offer.Active = show;
            // Without the offer the list fills the whole body. On a wide screen it starts right of
            // the offer, at 640 + 24 = 664; on a tall one below it, at 12 + 440 + 12 = 464. Both
            // numbers follow the rectangles in Offer and must change with them.
            shelf.Over(!show ? default : ByShape.IsWide ? new Margins(664, -12, 0, 0) : new Margins(0, 464, 0, 0));
        }
    }

    /// <summary>The button that opens it. Without notices it says what works and until when, and is gone when nothing does.</summary>
    public static ButtonNode Entry(Action open)
    {
        var news = new TownMark("ui/boosters", new BoosterHubBadgeController()) { Worth = 4 };
        var button = news.On(Kit.SideButton(Icons.Potion, "ui/boosters", (Action)news.Look + open));
        if (GuildNotices.AreOn)
            return button.OpensWith(TownPlace.Workshop);
        var earned = new EarnedBoostersBadgeController();
        // Found by its text, so the key must be the one given to SideButton above; First throws
        // when no label bears it.
        var name = button.GetBelow<Label>(inactiveToo: true).First(label => label.Text == "ui/boosters").Localized("ui/boosters");
        earned.Only.OnValueChanged += only =>
        {
            // Null brings back the plain name, and both parameters are emptied so that nothing of
            // the last booster remains.
            name.LocID = only is null ? "ui/boosters" : "ui/booster_until";
            name.SetParam("name", only?.Title ?? "", translation: true);
            name.SetParam("time", only is null ? "" : TextFormat.TimeOfDay(only.Expire));
        };
        return button.With(earned).OpensWhileItWaits(earned, TownPlace.Workshop); // whatever is cooked there is listed as soon as it works
    }

    private static Node Offer(Node button) => Kit.Showcase(Tones.Other).Named("Offer").Put((0, 0, 640, 926), (0, 12, 956, 440)).Holding(
        Kit.Halo("#9ddcff", 0).Put((70, 10, 500, 500), (0, 50, 340, 340)).Holding(Kit.Icon(Pictures.NoNotices, 0).Over(30)),
        Kit.Box(
            Kit.Words("shop/no_ads_description", Fonts.Label with { LineHeight = 44 }, Color.White).Sized(0, 92).At(Anchor.TopEdge),
            Kit.Column(8, ShopCatalogue.NoAds.ContentTextEntries.Select(line => Kit.Stat(Icons.Tick, line))).At(Anchor.TopEdge, 0, -98),
            button.At(Anchor.Bottom)).Put((24, 510, 592, 386), (336, 30, 592, 380)));

    private static Node Row()
    {
        var plate = Kit.Plate(Tones.Raised);
        var medal = Kit.Medal(null, Tones.Gold, 118);
        var title = Kit.Words("", Fonts.Label, Color.White, Align.Left);
        var description = Kit.Words("", Fonts.Small with { Size = 26 }, Tones.Text, Align.TopLeft);
        var until = Kit.Countdown();
        var onOff = Kit.Switch(isOn: false);
        var view = new BoosterView
        {
            _icon = medal.Icon,
            _title = title.Label.Localized(),
            _description = description.Label.Localized(),
            _until = until.Label.Localized("ui/until"),
            _untilParent = until,
            _isEnabledSwitch = onOff.Get<Toggle>()!,
            _bonusHelper = BonusTable.Bonuses,
            _grey = isOff =>
            {
                plate.Paint(isOff ? Tones.Sunk : Tones.Raised);
                medal.IsGrey = isOff;
                description.Label.Color = isOff ? Tones.Faint : Tones.Gain;
            },
        };
        // Title and description share one column: 156 + 350 = 506 is taken off the title's width,
        // and (156 - 350) / 2 = -97 shifts its middle to match. The 350 on the right belong to
        // countdown and switch.
        var row = Parts.Part("Booster", [new ListItemController(), new BoosterController { _icons = SheetIcons.Boosters }, view],
            plate.Over().Holding(
                medal.At(Anchor.Left, 18),
                title.Sized(-506, 46).At(Anchor.TopEdge, -97, -20),
                description.Over(new Margins(156, 68, 350, 12)),
                until.At(Anchor.Right, -144),
                onOff.At(Anchor.Right, -28)));
        return row.InSmall(isSmall => row.Sized(0, isSmall ? 180 : 150));
    }
}
