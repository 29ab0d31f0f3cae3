/*
 * Builds the season window as a page of lamps, one for each entry of the rewards list, under a
 * head with the progress bar and the repeatable reward. A SeasonInfoView receives the head's nodes
 * and the ListController, and the list makes its entries from the Entry template. Lamp serves both
 * those entries and the repeatable reward, and its local Show turns a reward's state into light
 * and colour. The window goes by the same id as the one from SeasonWindow.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The season where nobody sells it: a page of the guild's book, with a lamp for each level and a gift below it that waits.</summary>
internal static class LampBookWindow
{
    /// <summary>
    /// Shared by the page's cells and the repeatable reward in the head, so that both draw a lamp
    /// at the same height.
    /// </summary>
    private const float LampHeight = 176;

    /// <summary>
    /// An entry fills only IAPCell of its row, so the page shows one reward per level, where a row
    /// of SeasonTrack fills three cells.
    /// </summary>
    private static readonly Template<ListItemController> Entry = Parts.Entry("Lamp", () =>
    {
        var gift = Lamp();
        return gift.With(new ListItemController(), new SeasonRewardsRowCells { IAPCell = gift.Get<SeasonRewardsCellController>()! });
    });

    public static Node Build()
    {
        var picture = Kit.Picture(null, 300);
        var bar = Kit.Progress(Tones.Gold, 0, height: 48);
        var (current, next) = (SeasonTrack.Marker(), SeasonTrack.Marker());
        var way = Kit.Box(current.At(Anchor.Left), bar.Sized(-180, 48).At(Anchor.BottomEdge, 0, 41), next.At(Anchor.Right));
        var further = Lamp();
        var furtherCount = new SimpleBadgeController();
        var lamps = new ListController();
        // Ten columns in a wide window and five in a tall one. Three rows take 3 * 176 + 2 * 12 =
        // 552 and six take 6 * 176 + 5 * 12 = 1116, the heights given to the page below, so either
        // shape has room for 30 lamps.
        var page = Kit.Cells(10, 5, 0, LampHeight, gap: 12);
        var takeAll = Kit.Button("ui/claim_all", Tones.Yes, null, 420, Sizes.LargeButton).AsMain();
        // Stands in the same place as takeAll and is just as high. The view's _canClaimAll turns
        // on one and turns off the other, so they never overlap.
        var explained = Kit.Words("ui/season_book", Fonts.Text, Tones.Quiet).Sized(940, Sizes.LargeButton);
        var frame = Kit.Hall("",
            Kit.Showcase(Tones.Of(ItemRarity.Epic)).Put((0, 0, 1796, 196), (0, 16, 956, 330)).Holding(
                Kit.Halo("#ffd95a", 380, picture).At(Anchor.TopLeft, -14, 96),
                way.Shaped(isWide => way.Sized(isWide ? 820 : 600, 130)).At(Anchor.TopRight, -20, -16).InWide(Anchor.Center, 80),
                further.Badged(furtherCount).Tip("ui/season_repeatable").Sized(176, LampHeight).At(Anchor.BottomRight, -20, 10)),
            Parts.Part("Lamps", [lamps, new ListView { _listItem = Entry, _itemsParent = page }], page.Over()).Put((0, 214, 1796, 552), (0, 362, 956, 1116)),
            explained.At(Anchor.Bottom),
            takeAll.At(Anchor.Bottom));
        var view = new SeasonInfoView
        {
            _title = frame.Title.Localized(),
            _background = picture.Image,
            _currentlevel = current.Get<SeasonLevelController>()!,
            _nextLevel = next.Get<SeasonLevelController>(),
            _progress = bar.Progress,
            _points = bar.Label,
            _rewards = lamps,
            _lastRewardCellController = further.Get<SeasonRewardsCellController>()!,
            _repeatableRewardBadgeController = furtherCount,
            _canClaimAll = can => (takeAll.Active, explained.Active) = (can, !can),
        };
        takeAll.Control.Clicked = view.UI_ClaimAllClick;
        return Parts.Window(MainMenuWindows.Season, frame, new SeasonInfoController { _backgrounds = SheetIcons.Seasons }, view);
    }

    /// <summary>Dark until its level is reached. Then it burns, and the gift can be taken.</summary>
    private static Node Lamp()
    {
        var plate = Kit.Plate(Tones.Sunk);
        var light = Kit.Halo("#ffd95a", 200);
        var lamp = Kit.Picture(Icons.Lantern, 124);
        var gift = Widgets.Loose(86, opensDetail: false);
        var view = new SeasonRewardsCellView { _itemThumbnail = gift.Controller, _product = gift.Look, _state = Show };
        return Parts.Part("Lamp", [new SeasonRewardsCellController(), view],
            plate.Pressable(view.UI_Click).Over().Holding(light.At(Anchor.Center), lamp.At(Anchor.Left, 8, 8), gift.At(Anchor.BottomRight, -10, 12)));

        void Show(SeasonRewardsCellState state)
        {
            // A reward that can be taken for a video counts as waiting too. Locked gives a grey
            // lamp with its gift in view, a waiting one adds the light and the lit plate, and
            // Claimed leaves the lamp in colour but takes away light and gift.
            var waits = state is SeasonRewardsCellState.Available or SeasonRewardsCellState.AvailableForVideo;
            lamp.IsGrey = state == SeasonRewardsCellState.Locked;
            light.Active = waits;
            gift.Active = state != SeasonRewardsCellState.Claimed;
            plate.Paint(waits ? Tones.Lit : Tones.Sunk);
        }
    }
}
