using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>Six at once fit above the abilities.</summary>
    private const float FeedSide = 90;

    private static readonly Curve
        FeedPlace = new(new CurveKey(0, 0, 0, 14), (0.12f, 1), (0.88f, 1), (1, 1.25f)),
        FeedOpacity = new((0, 0), (0.08f, 1), (0.82f, 1), (1, 0));

    private static readonly Template<CollectedItemController> FeedEntry = Parts.Template<CollectedItemController>("Found", () =>
    {
        var found = Widgets.Thumbnail(FeedSide);
        var fade = new FadeGroup { TakesInput = false };
        var beyondTheEdge = new Anchor(new Vector2(1, 0.5f), new Vector2(1, 0.5f), new Vector2(0, 0.5f));
        var sliding = Kit.Box(found).Named("Sliding").With(fade).Sized(FeedSide, FeedSide).At(beyondTheEdge);
        return new Node
        {
            Components =
            {
                new CollectedItemController(),
                new CollectedItemView
                {
                    _itemThumbnailController = found.Controller,
                    _fade = fade,
                    _offset = sliding,
                    _alphaCurve = FeedOpacity,
                    _offsetCurve = FeedPlace,
                    _offsetLength = FeedSide + Edge,
                },
            },
            Children = { new Node { Name = "Content", Children = { sliding } }.Over() },
        }.Sized(FeedSide, FeedSide);
    });

    private static readonly Template<ItemTitleController> Title = new("Title", () =>
    {
        var (title, count) = (Kit.Text("", Fonts.Outlined(26)), Kit.Text("", Fonts.Outlined(24), Tones.Quiet));
        var place = new Node
        {
            Name = "Content",
            Components = { new RowLayout { Gap = 8, Align = Align.Center }, new FitContent { Width = true } },
            Children = { new Node { Components = { title, new LocalizeText { _text = title } } }, new Node { Components = { count } } },
        }.At(new Anchor(default, default, new Vector2(0.5f, 0)));
        var text = place.Children[0].Get<LocalizeText>()!;
        return new Node
        {
            Components = { new ItemTitleController { _place = place }, new ItemTitleView { _title = text, _count = count, _itemRarityColor = Tones.Rarities } },
            Children = { place },
        }.Sized(1, 1).At(Anchor.BottomLeft);
    });

    /// <summary>What was just picked up comes in from the right edge.</summary>
    private static Node LootFeed()
    {
        var shown = new Node { Name = "Shown", Components = { new ColumnLayout { Gap = 10, Align = Align.TopRight } } }.At(Anchor.TopRight);
        var limbo = new Node { Name = "Waiting", Active = false };
        var view = new CollectedItemsView { _template = FeedEntry, _itemsParent = shown, _limbo = limbo };
        return Parts.Part("Found things", [new CollectedItemsController(), view], shown, limbo).Sized(140, 440);
    }

    private static Node ItemTitles()
    {
        var (shown, limbo) = (new Node { Name = "Shown" }.Over(), new Node { Name = "Waiting", Active = false });
        var view = new ItemTitlesView { _template = Title, _content = shown, _objectPoolLimbo = limbo };
        return Parts.Part("Names of things", [new ItemTitlesController(), view], shown, limbo);
    }
}
