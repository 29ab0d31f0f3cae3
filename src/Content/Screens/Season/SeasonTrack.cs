/*
 * A scrolling node that lays out a season's levels along one axis and their lanes across the
 * other. The constructor builds a list of markers and a list of reward rows over a rail, with the
 * repeatable reward at the end. Show stores the level counts that the markers' view reports, and
 * Arrange works out all sizes from them and from the window's shape. ScrollTo arranges again
 * before it measures, so it can be called after a change of either. The owner feeds the rewards
 * through Rewards, Repeatable and RepeatableBadge.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The season's levels with three rewards each, and the repeatable one last. It runs sideways in a wide window and down in a tall one.</summary>
internal sealed class SeasonTrack : Node
{
    private const float WideStep = 196, TallStep = 360;

    /// <summary>The room that the markers take, and the room across the whole track, in a wide and in a tall window.</summary>
    private const float WideMarkers = 98, TallMarkers = 114, WideAcross = 738, TallAcross = 976;

    /// <summary>The scale of rewards in a tall window.</summary>
    private const float TallScale = 1.5f;

    /// <summary>
    /// Width of the mask's soft edge. The rail starts this far in, and the content is this much
    /// longer than its cells, so that neither end has to sit in the fade.
    /// </summary>
    private const float Rim = 10;

    private readonly Node _content = Kit.Box().Named("Levels").At(Anchor.TopLeft);
    private readonly Node _rail = Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Edge), Kit.Layer(Shapes.Pill, Tones.Inset, 5));
    private readonly Node _filling = Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Gold, 5));
    private readonly Node _last;
    private readonly GridLayout _markers = new() { Align = Align.TopLeft }, _rows = new() { Align = Align.TopLeft };
    private readonly Scroller _scroller;
    /// <summary>
    /// The counts from the last Show. Arrange and Turn work from them, so they have to be stored
    /// before either runs, and until the first Show both are 0.
    /// </summary>
    private int _completed, _levels;

    public SeasonTrack()
    {
        var chest = Cell(Tones.Other).Badged(RepeatableBadge);
        var markerList = new ListController();
        var markerEntries = Kit.Box().With(_markers).Over();
        var rowEntries = Kit.Box().With(_rows).Over();
        Name = "Track";
        Repeatable = chest.Get<SeasonRewardsCellController>()!;
        _scroller = new Scroller { Content = _content };
        // The plate spans all three lanes, 3 * 200 + 2 * 12 = 624 in a wide window and 3 * 276 + 2
        // * 12 = 852 in a tall one. The chest stands in the middle lane and so at the plate's
        // centre.
        _last = Kit.Box(
            Kit.Plate(Tones.Sunk).Put((6, WideMarkers, 184, 624), (TallMarkers, 9, 852, 342)),
            InLane(chest, 1),
            Kit.Words("ui/season_repeatable", Fonts.Small, Tones.Quiet).Put((16, 530, 164, 180), (TallMarkers + 590, 30, 246, 300)));
        _content.Holding(
            Parts.Part("Markers",
                [
                    new SeasonLevelsController(),
                    new SeasonLevelsView { _levels = markerList, _progress = Show },
                    markerList,
                    new ListView { _listItem = Parts.Entry("Level", MarkerEntry), _itemsParent = markerEntries },
                ],
                _rail, _filling, markerEntries).Over(),
            Parts.Part("Rewards", [Rewards, new ListView { _listItem = Parts.Entry("Rewards", Row), _itemsParent = rowEntries }], rowEntries).Over(),
            _last);
        var list = new ListNode { Name = "List", Items = _content, Scroller = _scroller }.With(new ClickArea(), new Mask { Softness = Rim }, _scroller);
        this.Holding(list.Holding(_content).Over(), Kit.ScrollBar(list));
    }

    public ListController Rewards { get; } = new();
    public SeasonRewardsCellController Repeatable { get; }
    public SimpleBadgeController RepeatableBadge { get; } = new();

    /// <summary>
    /// Read afresh on each use, so that sizes follow the window's present shape. Don't keep the
    /// value across a change of shape.
    /// </summary>
    private static float Step => ByShape.IsWide ? WideStep : TallStep;

    /// <summary>Gold once its level is completed, blue while that is in progress.</summary>
    /// <param name="repeatable">Joins the number when the track is done.</param>
    public static Node Marker(Node? repeatable = null)
    {
        // Without a repeatable reward Holding gets null here and adds nothing.
        var marker = Kit.Milestone(0, isReached: false).Holding(repeatable?.At(Anchor.BottomRight, 22, -24));
        var view = new SeasonLevelView
        {
            _level = marker.Label,
            _repeatableReward = repeatable,
            _standing = (isReached, isInProgress) =>
            {
                // Set before the tone, so that the colour for a level in progress has the last
                // word.
                marker.IsReached = isReached;
                if (isInProgress)
                    marker.Tone = Tones.Other;
            },
        };
        return Parts.Part("Level", [new SeasonLevelController(), view], marker).Sized(marker.Size.X, marker.Size.Y);
    }

    /// <summary>For a window that has changed its shape, once the track has its new room.</summary>
    public void Turn() => ScrollTo(_completed);

    /// <summary>The last completed level stands a little before the middle, as far as the track's ends allow.</summary>
    public void ScrollTo(int level)
    {
        // The content's size is read next, and it has to fit the present shape and level count.
        Arrange();
        var (room, length) = ByShape.IsWide ? (Rect.Width, _content.Size.X) : (Rect.Height, _content.Size.Y);
        // Level n has its centre at n * Step - Step / 2, and the offset puts that 50 before the
        // middle. With 1570 of room in a wide window, level 10 has its centre at 1862 and the way
        // is 1862 + 50 - 785 = 1127. Level 0 gives a negative way and is held at 0. The inner Max
        // keeps the upper bound from falling below 0 when the track is shorter than the room, as
        // Clamp throws if its bounds are reversed.
        var way = Math.Clamp(level * Step - Step / 2 + 50 - room / 2, 0, MathF.Max(length - room, 0));
        // Speed left over from a drag would carry the track on from its new place.
        _scroller.Velocity = default;
        _content.Offset = ByShape.IsWide ? new Vector2(-way, 0) : new Vector2(0, way);
    }

    private static Node MarkerEntry() => Kit.Box(Marker().At(Anchor.Left, 16).InWide(Anchor.Top, 0, -Rim)).With(new ListItemController());

    private static Node Row()
    {
        var pass = Cell(Tones.Of(ItemRarity.Epic));
        var advert = Cell(Tones.Other);
        var free = Cell(null);
        var cells = new SeasonRewardsRowCells
        {
            IAPCell = pass.Get<SeasonRewardsCellController>()!,
            AdCell = advert.Get<SeasonRewardsCellController>()!,
            FreeCell = free.Get<SeasonRewardsCellController>()!,
        };
        // The lane numbers have to match the order of the heads in SeasonWindow: pass, notices,
        // free.
        return Kit.Box(InLane(pass, 0), InLane(advert, 1), InLane(free, 2)).With(new ListItemController(), cells);
    }

    /// <summary>
    /// Lanes lie 212 apart in a wide window, a cell's 200 and a gap of 12. In a tall one the scale
    /// makes 184 by 228 into 276 by 342, so they lie 276 + 12 = 288 apart. Lane 2 in a wide window
    /// runs from 98 + 424 = 522 to 722.
    /// </summary>
    private static Node InLane(Node cell, int lane) => cell.Shaped(isWide =>
    {
        cell.LocalScale = new Vector3(isWide ? 1 : TallScale);
        if (isWide)
            cell.Put(6, WideMarkers + lane * 212, 184, 200);
        else
            cell.Put(TallMarkers + lane * 288, 9, 184, 228);
    });

    /// <param name="lane">Tints it while it is locked.</param>
    private static Node Cell(Tone? lane)
    {
        var cell = Widgets.Reward(lane is { Lower: var tint } ? new Tone(tint.Mix("#2b1e48", 0.42f), tint.Mix("#2b1e48", 0.69f)) : Tones.Raised);
        var view = new SeasonRewardsCellView { _itemThumbnail = cell.Controller, _product = cell.Look.Product, _state = ShowState };
        cell.Look.Control!.Clicked = view.UI_Click;
        return Parts.Part("Cell", [new SeasonRewardsCellController(), view], cell.Over());

        void ShowState(SeasonRewardsCellState state)
        {
            // Look.State still holds the previous state here, so this has to come before the
            // assignment. Take runs only for a reward that could be claimed a moment ago, while
            // one that is already claimed when first shown goes straight to Taken.
            if (state == SeasonRewardsCellState.Claimed && cell.Look.State is ClaimState.Ready or ClaimState.Advert)
                cell.Look.Take();
            cell.Look.State = state switch
            {
                SeasonRewardsCellState.Available => ClaimState.Ready,
                SeasonRewardsCellState.AvailableForVideo => ClaimState.Advert,
                SeasonRewardsCellState.Claimed => ClaimState.Taken,
                _ => ClaimState.Locked,
            };
        }
    }

    private void Show(int completedLevels, int allLevels)
    {
        (_completed, _levels) = (completedLevels, allLevels);
        Arrange();
    }

    /// <summary>
    /// Depends only on the two counts and the window's shape, so calling it again with nothing
    /// changed gives the same layout.
    /// </summary>
    private void Arrange()
    {
        var isWide = ByShape.IsWide;
        // With 30 levels in a wide window this is 5880. The repeatable reward starts there, and
        // the content is 5880 + 196 + 10 = 6086 long.
        var length = _levels * Step;
        var cell = isWide ? new Vector2(WideStep, WideAcross) : new Vector2(TallAcross, TallStep);
        (_scroller.Horizontal, _scroller.Vertical) = (isWide, !isWide);
        _markers.Columns = _rows.Columns = isWide ? _levels : 1;
        _markers.Cell = _rows.Cell = cell;
        _content.Size = isWide ? cell with { X = length + Step + Rim } : cell with { Y = length + Step + Rim };
        _last.Put(isWide ? length : 0, isWide ? 0 : length, cell.X, cell.Y);
        Lay(_rail, length - Step / 2);
        // Five completed levels fill up to 980, halfway between the markers of levels 5 and 6.
        // Once all are completed the filling stops where the rail does, at the centre of the last
        // level.
        Lay(_filling, MathF.Min(_completed * Step, length - Step / 2));
        // With nothing completed the end is 0 and the bar's length would be -10, so it is hidden
        // instead.
        _filling.Active = _completed > 0;

        // The end is measured from the start of the content. As the bar begins at Rim, its length
        // is the end less Rim.
        void Lay(Node bar, float end)
        {
            if (isWide)
                bar.Put(Rim, 34, end - Rim, 28);
            else
                bar.Put(40, Rim, 28, end - Rim);
        }
    }
}
