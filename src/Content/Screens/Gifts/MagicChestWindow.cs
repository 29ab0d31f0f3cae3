/*
 * Builds the window of the magic chest, with MagicChestController and MagicChestView behind it.
 * BringClocks, read once as isTimed, chooses between two forms: with a progress bar, a countdown
 * and a well of its own for the extras, or without these and with all rewards in one heap. The
 * view switches the parts it is given, and its _chest callback swaps the empty chest for the full
 * one. Tiles and Well make the grids and the framed areas they stand in.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The chest that fills by itself: how far it is, what it holds, and what an advert adds. Where no notices are read it has no clock, and all in it is one heap.
/// </summary>
internal static class MagicChestWindow
{
    private const float Tile = 150;

    public static Node Build()
    {
        var isTimed = GuildNotices.BringClocks;
        var bare = Kit.Icon(Pictures.MagicChestEmpty, 300);
        var filled = Kit.Icon(Pictures.MagicChestFull, 320);
        var bar = Kit.Progress(Tones.Gold, 400, height: 48);
        var duration = Kit.Words("", Fonts.Text);
        var rewards = Tiles(columns: isTimed ? 4 : 5);
        var extras = Tiles(columns: 1);
        extras.Active = isTimed;
        var empty = Kit.Words("ui/magic_chest_empty", Fonts.Text, Tones.Quiet);
        // Both forms fill the same role for the view, but the timed one stands at the foot of the
        // window and the other in the well of rewards.
        Node countdown = isTimed
            ? Widgets.Countdown(new MagicChestClaimCountdownController(), "ui/magic_chest_countdown", 60)
            : Kit.Words("ui/magic_chest_later", Fonts.Text, Tones.Quiet);
        var heap = isTimed ? rewards : Kit.Row(0, rewards, extras);
        var claim = Kit.Button("ui/claim", Tones.Yes, null, 280, Sizes.LargeButton);
        var doubleForAdvert = Kit.Button("ui/magic_chest_double", Tones.Other, null, 370, Sizes.LargeButton, Icons.Notice);
        var doubleForFree = Kit.Button(isTimed ? "ui/magic_chest_double" : "ui/take", Tones.Other, null, 370, Sizes.LargeButton);
        var noAdverts = Kit.Button("shop/no_ads", Tones.Neutral, null, 260);
        // The view gets this row as the parent for claiming and each button in it separately, so
        // it can hide all of them at once or choose among them.
        var deeds = Kit.Row(20, doubleForAdvert, doubleForFree.AsMain(), claim.AsMain());
        // An unready chest hides its heap only in the form without a clock, where the text about
        // later needs that place. The timed form keeps showing what has gathered so far.
        var view = new MagicChestView
        {
            _elapsedTime = bar.Label,
            _maxTime = duration.Label.Localized("ui/magic_chest_duration"),
            _progress = bar.Progress,
            _rewards = rewards.Controller,
            _extraRewards = extras.Controller,
            _emptyParent = empty,
            _claimParent = deeds,
            _countdownParent = countdown,
            _normalModeParent = doubleForAdvert,
            _noAdsModeParent = doubleForFree,
            _noAdsInfo = noAdverts,
            _singleClaim = claim,
            _chest = isReady => (filled.Active, bare.Active, heap.Active) = (isReady, !isReady, isReady || isTimed),
        };
        claim.Control.Clicked = view.UI_ClaimRewardClick;
        // Both buttons for doubling lead to the same method; which of them is to be seen is up to
        // the view.
        doubleForAdvert.Control.Clicked = doubleForFree.Control.Clicked = view.UI_ClaimDoubleRewardClick;
        noAdverts.Control.Clicked = view.UI_NoAdsInfoClick;

        // Each part has two places, the first set side by side and the second stacked. In the
        // first, the rewards go from 504 to 1204 and the extras from 1224 to 1460; without a clock
        // the rewards take all 956 and end at 1460 as well. Changing one width means changing its
        // neighbours.
        var frame = Kit.Window("ui/magic_chest", (1520, 712), 1200,
            Kit.Showcase(Tones.Other).Put((0, 0, 480, 460), (0, 10, 956, 500)).Holding(
                Kit.Halo("#7fe9ff", 440, Kit.Box(bare, filled.With(Motions.Hop(filled)))).At(Anchor.Center, 0, 56),
                isTimed ? bar.At(Anchor.Bottom, 0, 70) : null,
                isTimed ? duration.Sized(440, 44).At(Anchor.Bottom, 0, 20) : null),
            Well("ui/rewards", heap).Holding((isTimed ? empty : countdown).Over(60))
                .Put((504, 0, isTimed ? 700 : 956, 460), (0, 530, isTimed ? 700 : 956, 420)),
            isTimed ? Well("ui/magic_chest_extra", extras).Put((1224, 0, 236, 460), (720, 530, 236, 420)) : null,
            noAdverts.At(Anchor.BottomLeft, 0, 12),
            deeds.At(Anchor.BottomRight),
            isTimed ? countdown.At(Anchor.Bottom, 0, 30) : null);
        frame.Ribbon!.Tone = Tones.Other;
        return Parts.Window(MainMenuWindows.MagicChest, frame, new MagicChestController { _noAdsOffer = ShopCatalogue.NoAds, _unwraps = isTimed }, view);
    }

    private static Widget<ProductStacksController, Node> Tiles(int columns)
    {
        var cells = Kit.Cells(columns, columns, Tile, Tile, gap: 16);
        // Room for two rows, with a gap after each column but the last: four columns give 4 * 166
        // - 16 = 648, which fits the well of 700, and one gives 150.
        return Widgets.Stacks(cells, cells, () => Widgets.Thumbnail(Tile)).Sized(columns * (Tile + 16) - 16, 2 * Tile + 16);
    }

    /// <summary>
    /// It has no size of its own, so the caller has to Put it. The tiles sit 30 below the middle to
    /// leave room for the title.
    /// </summary>
    private static Node Well(string title, Node tiles) => Kit.Well(0, 0).Holding(
        Kit.Words(title, Fonts.Text, Tones.Quiet).Sized(-24, 48).At(Anchor.TopEdge, 0, -16),
        tiles.At(Anchor.Center, 0, -30));
}
