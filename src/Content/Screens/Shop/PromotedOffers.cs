using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The bundles that the town shows unasked.</summary>
internal static class PromotedOffers
{
    private const float Side = 124, Gap = 24;

    /// <summary>The popup on arrival. Its frame is as large as its one to three cards.</summary>
    public static Node Window()
    {
        var grid = new GridLayout { Gap = Gap };
        var cards = new Node { Name = "Offers", Components = { grid } }.Over();
        var frame = Kit.Window("shop/from_guild", (760, 910), 0, cards);
        var count = 1;
        var view = new PromoteShopOffersView { _offersParent = cards, _template = BundleCards.Promoted, OnCountChanged = Fit };
        frame.Panel.Shaped(_ => Fit(count));
        return Parts.Window(MainMenuWindows.PromoteShopOffers, frame, new PromoteShopOffersController(), view);

        void Fit(int offers)
        {
            count = Math.Max(1, offers);
            grid.Columns = ByShape.IsWide ? count : 1;
            grid.Cell = ByShape.IsWide ? new Vector2(0, BundleCards.StandingSize.Y) : new Vector2(0, BundleCards.LyingHeight);
            if (ByShape.IsWide)
                frame.Panel.Sized(MathF.Max(800, count * (BundleCards.StandingSize.X + Gap) - Gap + 60), BundleCards.StandingSize.Y + 110);
            else
                frame.Panel.Sized(Sizes.Window, count * (BundleCards.LyingHeight + Gap) - Gap + 110);
        }
    }

    /// <summary>Side by side in a wide window, one below the other in a tall one. They grow from the upper right corner.</summary>
    public static Node Thumbnails()
    {
        var list = new ListController();
        var layout = new GridLayout { Cell = new Vector2(Side), Align = Align.TopRight };
        var grid = new Node { Name = "Thumbnails", Components = { layout } };
        var entries = new ListView { _listItem = Parts.Entry("Bundle", Thumbnail), _itemsParent = grid };
        var view = new PromotedShopOfferThumbnailsView { _thumbnails = list };
        list.Items.OnValueChanged += _ => Arrange();
        return Parts.Part("Promoted", [list, new PromotedShopOfferThumbnailsController(), entries, view], grid.Over()).Sized(Side, Side).Shaped(_ => Arrange());

        void Arrange() => (layout.Columns, layout.Gap) = ByShape.IsWide ? (list.Items.Value?.Count ?? 1, 34) : (1, 66);
    }

    private static Node Thumbnail()
    {
        var picture = Kit.Box().Named("Picture").Over();
        var countdown = Widgets.Countdown(new BaseCountdownController(), height: 38);
        var gift = Kit.Mark(ShowState.ExcalationMark);
        var name = Kit.Words("", Fonts.Outlined(26), Color.White, Align.Top);
        var entry = new ListItemView();
        var button = Kit.Plate(Tones.Sunk, 32).Pressable(entry.UI_Click).Tip("shop/from_guild");
        var offer = new ShopOfferThumbnailController();
        offer.Title.OnValueChanged += title => button.Get<HoverTip>()!.Text = title;

        // in a wide window the people behind it would be hidden by its name, which the pointer tells there; in a small one nobody could read it
        var below = Kit.Box(name.Over()).Sized(Side + 42, 60).At(Anchor.Bottom, 0, -62);
        var view = new ShopOfferThumbnailView
        {
            _contentParent = picture,
            _countdownController = countdown.Controller,
            _claimParent = gift,
            _title = name.Label.Localized(),
        };
        return Parts.Part("Bundle", [new ListItemController(), offer, entry, view],
            button.Over().Shaped(_ => ShowName()).InSmall(_ => ShowName()).Holding(
                picture,
                below,
                countdown.Sized(Side + 30, 38).At(Anchor.Bottom, 0, -22).Hidden(),
                gift)).Sized(Side, Side);

        void ShowName() => below.Active = !ByShape.IsWide && !ByShape.IsSmall;
    }
}
