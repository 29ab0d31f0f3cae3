/*
 * Builds the board of advert rewards and paints its cells. Build gives one ListController both to
 * the part that lists the cells and to the window's view, which is how the rewards reach the
 * board. Each cell comes from the Cell template, and its view calls back into Paint whenever the
 * claim state is to be shown.
 */
using Quendal.Core;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The notice board: twelve rewards, a notice each, one after the other.</summary>
internal static class AdvertLadderWindow
{
    private static readonly Template<ListItemController> Cell = Parts.Entry("Rung", BuildCell);

    public static Node Build()
    {
        var list = new ListController();
        // Twelve cells fill the space exactly: six columns give 6 * 184 + 5 * 24 = 1224 by 424,
        // four columns give 808 by 648. Another count or size needs new places below.
        var cells = Kit.Cells(6, 4, 184, 200, gap: 24);
        var frame = Kit.Window("ui/advert_ladder", (1284, 770), 1000,
            Kit.Showcase(Tones.Other).Put((0, 0, 1224, 196), (0, 0, 956, 196)).Holding(
                Kit.Halo(Tones.Other.Upper, 240, Kit.Icon(Icons.Notice, 140)).At(Anchor.Left),
                Kit.Words("ui/advert_ladder_text", Fonts.Label, Color.White, Align.Left).Put((240, 20, 950, 156), (240, 20, 690, 156))),
            Parts.Part("Rungs", [list, new ListView { _listItem = Cell, _itemsParent = cells }], cells.Over()).Put((0, 224, 1224, 424), (74, 224, 808, 648)));
        return Parts.Window(Windows.AdsStack, frame, new AdsStackController(), new AdsStackView { _listController = list });
    }

    /// <summary>Keeps a button in sight only while the board has something to offer. Where nobody hangs notices there is no board.</summary>
    public static Node? Entry(ButtonNode button, bool isInRun = false) =>
        !GuildNotices.AreOn
            ? null
            : Parts.Part("Ladder", [new AdsStackIconController { _isInRun = isInRun }, new AdsStackIconView()], button).Sized(button.Size.X, button.Size.Y);

    private static Node BuildCell()
    {
        // Tells AsMain whether this cell may be the main one. It is true for ReadyToClaim alone,
        // although a waiting cell gets a similar look.
        var isReady = new ObservableProperty<bool>();
        var cell = Widgets.Reward().AsMain(isReady);
        var soon = Kit.Tag("ui/soon", Tones.Neutral, 44);
        var view = new AdsStackRewardView
        {
            _itemThumbnail = cell.Controller,
            _claimCountdown = soon,
            _paint = (state, costsAdvert) =>
            {
                isReady.Value = state == AdsStackReward.ClaimState.ReadyToClaim;
                Paint(cell.Look, state, costsAdvert);
            },
        };
        // Set after the view exists, since the view itself needs the cell.
        cell.Look.Control!.Clicked = view.UI_Click;
        return Parts.Part("Rung", [new ListItemController(), new AdsStackRewardController { _itemThumbnailController = cell.Controller }, view],
            cell.Over(),
            soon.At(Anchor.Bottom, 0, -4));
    }

    private static void Paint(RewardNode cell, AdsStackReward.ClaimState state, bool costsAdvert)
    {
        // A reward claimed while on offer goes through Take, and the return keeps the switch from
        // overwriting that. One already claimed when first painted is simply set to Taken.
        if (state == AdsStackReward.ClaimState.Claimed && cell.State is ClaimState.Advert or ClaimState.Ready)
        {
            cell.Take();
            return;
        }

        cell.State = state switch
        {
            AdsStackReward.ClaimState.None => ClaimState.Locked,
            AdsStackReward.ClaimState.Claimed => ClaimState.Taken,
            _ => costsAdvert ? ClaimState.Advert : ClaimState.Ready,
        };
        // Waiting shares the look of a ready reward, Advert or Ready by its cost, so HoldBack has
        // to follow the state set above.
        if (state == AdsStackReward.ClaimState.WaitingToClaim)
            cell.HoldBack();
    }
}
