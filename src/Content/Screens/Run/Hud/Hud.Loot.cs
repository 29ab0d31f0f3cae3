/*
 * Builds the two displays for things found in a run: a feed of entries that slide in at the right,
 * and the names of items. Each pairs a template with a part: LootFeed hands FeedEntry to its view
 * and ItemTitles hands Title to its own, along with a node for what is shown and a hidden one for
 * what waits. Build calls both once per display, and the feed's node also serves as one of the
 * corners given to the damage numbers.
 */
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>The side of an entry. It has no frame, or it would look like a skill.</summary>
    private const float FeedSide = 76;

    /// <summary>
    /// Both curves run from 0 to 1. The entry is in place from 0.12 to 0.88, but its opacity
    /// already falls from 0.82, so it fades while it leaves.
    /// </summary>
    private static readonly Curve
        FeedPlace = new(new CurveKey(0, 0, 0, 14), (0.12f, 1), (0.88f, 1), (1, 1.25f)),
        FeedOpacity = new((0, 0), (0.08f, 1), (0.82f, 1), (1, 0));

    private static readonly Template<CollectedItemController> FeedEntry = Parts.Template<CollectedItemController>("Found", () =>
    {
        var found = Widgets.Loose(FeedSide, opensDetail: false);
        var fade = new FadeGroup { TakesInput = false };
        var beyondTheEdge = new Anchor(new Vector2(1, 0.5f), new Vector2(1, 0.5f), new Vector2(0, 0.5f));
        var beside = new Anchor(new Vector2(0, 0.5f), new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        var forHome = Kit.Tag("ui/wear_at_home", Tones.Neutral, 36).At(beside, -10);
        // Only this inner node slides and fades. The column that stacks the entries places the
        // outer one, so the slide does not disturb the layout.
        var sliding = Kit.Box(found, forHome).Named("Sliding").With(fade).Sized(FeedSide, FeedSide).At(beyondTheEdge);
        var view = new CollectedItemView
        {
            _itemThumbnailController = found.Controller,
            _fade = fade,
            _offset = sliding,
            _forHome = forHome,
            _alphaCurve = FeedOpacity,
            _offsetCurve = FeedPlace,
            _offsetLength = FeedSide + Edge,
        };
        // The hover area belongs to the outer node, which stands still, and is outside the fade
        // group that refuses input.
        return Parts.Part("Found", [new CollectedItemController(), view, new ClickArea { IsForHover = true }], sliding).Sized(FeedSide, FeedSide);
    });

    private static readonly Template<ItemTitleController> Title = Parts.Template<ItemTitleController>("Title", () =>
    {
        var title = Kit.Text("", Fonts.Outlined(26));
        var count = Kit.Text("", Fonts.Outlined(24), Tones.Quiet);
        // The pivot is the middle of the lower edge, so a longer name grows evenly to both sides
        // of its point.
        var place = Kit.Row(8, Kit.Box().With(title), Kit.Box().With(count)).Named("Content").With(new FitContent { Width = true })
            .At(new Anchor(default, default, new Vector2(0.5f, 0)));
        var view = new ItemTitleView { _title = title.Localized(), _count = count, _itemRarityColor = Tones.Rarities };
        return Kit.Box(place).With(new ItemTitleController { _place = place, _showTime = 6 }, view).Sized(1, 1).At(Anchor.BottomLeft);
    });

    /// <summary>What was just picked up comes in from the right edge.</summary>
    private static Node LootFeed()
    {
        var shown = SeeThrough.Corner(Kit.Column(10, Align.TopRight)).Named("Shown").At(Anchor.TopRight);
        var limbo = Kit.Box().Named("Waiting").Hidden();
        var view = new CollectedItemsView { _template = FeedEntry, _itemsParent = shown, _limbo = limbo };
        // Five entries fit the height: 5 * 76 + 4 * 10 = 420 of 440.
        return Parts.Part("Found things", [new CollectedItemsController(), view], shown, limbo).Sized(140, 440);
    }

    private static Node ItemTitles()
    {
        var fade = new FadeGroup();
        var shown = Kit.Box().Named("Shown").Over().With(fade);
        var limbo = Kit.Box().Named("Waiting").Hidden();
        var view = new ItemTitlesView { _template = Title, _content = shown, _fade = fade, _objectPoolLimbo = limbo };
        return Parts.Part("Names of things", [new ItemTitlesController(), view], shown, limbo);
    }
}
