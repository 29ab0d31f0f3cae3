/*
 * Builds the full season window from a head with the level in progress, a SeasonTrack, and a
 * column or row of heads that name the track's lanes. One SeasonInfoView receives the nodes of all
 * three and drives the track through its lists and ScrollTo. Seller gives the pass and notice
 * lanes a button that becomes a tick, and the free lane has two heads of which one shows at a
 * time. When the window's shape changes, the track is placed first and then turned.
 */
using Quendal.Data;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The season: a head with the level in progress, and the track of its rewards beside the heads of its three lanes.</summary>
internal static class SeasonWindow
{
    private static readonly Tone Pass = Tones.Of(ItemRarity.Epic);

    public static Node Build()
    {
        var picture = Kit.Picture(null, 300);
        var number = Kit.Tag("", Tones.Main, 48);
        var description = Kit.Words("", Fonts.Text, Tones.Text, Align.TopLeft);
        var bar = Kit.Progress(Tones.Gold, 330, height: 48);
        var current = LevelInProgress();
        var next = SeasonTrack.Marker(repeatable: Kit.Icon(SheetIcons.Product(ProductID.SeasonChestRepeatable), 56));
        var track = new SeasonTrack();
        var claimAll = Deed("ui/claim_all", Tones.Yes).AsMain();
        // The free lane has two heads with the same title and icon, one with the button and one
        // without. The view's _canClaimAll shows exactly one of them.
        var collecting = Head("ui/season_free", Icons.Gift, claimAll);
        var resting = Head("ui/season_free", Icons.Gift, null);
        // The heads have to line up with the track's lanes. In a wide window they start at 300,
        // the track's 202 plus 98 for its markers, and take 3 * 200 + 2 * 12 = 624. In a tall one
        // they start at -10 + 114 = 104 and take 852, the width of three lanes. Move the track and
        // these numbers together, along with the marker sizes in SeasonTrack.
        var frame = Kit.Hall("",
            Kit.Showcase(Pass).Put((0, 0, 1796, 196), (0, 20, 956, 360)).Holding(
                Kit.Halo("#ffd95a", 380, picture).At(Anchor.TopLeft, -14, 96),
                Kit.Row(16, Align.Left, number, Widgets.Countdown(new EndOfSeasonCountdownController(), "ui/season_ends")).Put(350, 26, 590, 48),
                description.Put(352, 88, 580, 100),
                Kit.Box(current.Over(), bar.At(Anchor.Left, 88), next.At(Anchor.Left, 430))
                    .Sized(760, 130).At(Anchor.Bottom, 0, 20).InWide(Anchor.Right, -24)),
            Kit.Cells(1, 3, 0, 200,
                [
                    Lane(Pass, Head("ui/season_pass", Icons.Crown, Seller(RewardsCellType.IAP, ShopCatalogue.SeasonPass, "ui/unlock", Tones.Yes))),
                    Lane(Tones.Other, Head("ui/notice", Icons.Notice, Seller(RewardsCellType.Ad, ShopCatalogue.NoAds, "shop/no_ads", Tones.Other))),
                    Lane(Tones.Neutral, collecting, resting),
                ],
                12).Put((0, 300, 236, 624), (104, 400, 852, 200)),
            track.Put((240, 202, 1570, 738), (-10, 606, 976, 1010)).Shaped(_ => track.Turn()));
        var view = new SeasonInfoView
        {
            _title = frame.Title.Localized(),
            _seasonNumber = number.Label.Localized("ui/season_number"),
            _seasonNumberParent = number,
            _description = description.Label.Localized(),
            _background = picture.Image,
            _currentlevel = current.Get<SeasonLevelController>()!,
            _nextLevel = next.Get<SeasonLevelController>(),
            _progress = bar.Progress,
            _points = bar.Label,
            _rewards = track.Rewards,
            _lastRewardCellController = track.Repeatable,
            _repeatableRewardBadgeController = track.RepeatableBadge,
            _scrollToLevel = track.ScrollTo,
            _canClaimAll = can => (collecting.Active, resting.Active) = (can, !can),
        };
        claimAll.Control.Clicked = view.UI_ClaimAllClick;
        return Parts.Window(MainMenuWindows.Season, frame, new SeasonInfoController { _backgrounds = SheetIcons.Seasons }, view);
    }

    /// <summary>Its marker at the left end of the head's bar, and at the right end the price for skipping it.</summary>
    private static Node LevelInProgress()
    {
        var marker = Kit.Milestone(0, isReached: false);
        // The view and the price need each other: Skip calls the view, and the view holds the
        // price's controller. So the view is made first and gets its skip fields once the price
        // exists.
        var view = new SeasonLevelView { _level = marker.Label };
        var price = Widgets.Price(Skip, 200, 80);
        var skip = Kit.Box(
            Kit.Words("ui/season_skip", Fonts.Small).Sized(0, 36).At(Anchor.TopEdge),
            price.Named("ui/season_skip").At(Anchor.Bottom, 0, 8));
        // Set once, because this view has no _standing callback to change it. The marker stands
        // for the level in progress whatever its number.
        marker.Tone = Tones.Other;
        (view._skipButton, view._skipPrice) = (skip, price.Controller);
        return Parts.Part("Level", [new SeasonLevelController(), view], marker.At(Anchor.Left), skip.Sized(240, 126).At(Anchor.Right));

        // The way of paying is ignored, so each one leads to the same call.
        void Skip(PayType _)
        {
            view.UI_SkipClick();
            Motions.Upgrade(marker);
        }
    }

    /// <summary>
    /// All heads of a lane fill the same plate and lie on top of each other, so a lane with more
    /// than one needs something that keeps just one active.
    /// </summary>
    private static Node Lane(Tone tone, params IEnumerable<Node> heads) => Kit.Showcase(tone, 28).Holding(heads.Select(head => head.Over()));

    /// <summary>
    /// Without a button the icon grows from 60 to 100, and it and the title move down into the room
    /// that the button would take. The null button is passed on to Kit.Box, which has to accept it.
    /// </summary>
    private static Node Head(string title, Sprite icon, Node? button) => Kit.Box(
        Kit.Icon(icon, button is null ? 100 : 60).At(Anchor.Top, 0, button is null ? -24 : -8),
        Kit.Words(title, Fonts.Outlined(30)).Sized(220, 40).At(Anchor.Top, 0, button is null ? -130 : -62),
        button?.Sized(208, 84).At(Anchor.Bottom, 0, 12));

    /// <summary>The way to a lane's offer, and a tick once that is bought.</summary>
    private static Node Seller(RewardsCellType lane, ShopOffer offer, string verb, Tone tone)
    {
        var button = Deed(verb, tone);
        var bought = Kit.Icon(Icons.Tick, 64);
        // Active refers to the lane and not to the button: the tick belongs to a lane that is
        // unlocked, the button to one that isn't.
        var view = new SeasonTierView { _activeContent = bought, _inactiveContent = button };
        button.Control.Clicked = view.UI_ActivateClick;
        return Parts.Part("Offer", [new SeasonTierController { _type = lane, _offer = offer }, view], button, bought);
    }

    /// <summary>Long words take two lines, which have to keep clear of the edges.</summary>
    private static ButtonNode Deed(string verb, Tone tone)
    {
        // The label gets 58 of the button's 84, which leaves 13 above and 13 below when it is
        // centred. Head gives its button the same 208 by 84, so a change of size has to be made in
        // both.
        var button = Kit.Button(verb, tone, null, 208, 84);
        button.Label.Node.Sized(0, 58);
        return button;
    }
}
