using Quendal.UI;

namespace Quendal.Content;

/// <summary>The rewards of a moment with their names, dealt out one after the other: five a row, and more and smaller ones where they would not fit.</summary>
internal sealed class RewardTiles : Component
{
    private const float LeastScaleWithNames = 0.75f;

    private static readonly Vector2 Cell = new(264, 280), WideRoom = new(1800, 500), TallRoom = new(1016, 840);

    private readonly GridLayout _grid = new() { Cell = Cell, CentresLastRow = true };
    private ProductStacksController _stacks = null!;
    private (int Count, bool IsWide) _arranged;

    /// <summary>Its upper edge lies a little below the middle of the screen.</summary>
    public static Widget<ProductStacksController, Node> Build()
    {
        var tiles = new RewardTiles();
        var cells = Kit.Box().With(tiles._grid, tiles).At(new Anchor(new Vector2(0.5f), new Vector2(0.5f), new Vector2(0.5f, 1)), 0, -16);
        var widget = Widgets.Stacks(Kit.Box(cells), cells, tiles.Tile);
        tiles._stacks = widget.Controller;
        return widget.Over();
    }

    /// <summary>Little stars to both sides, each twinkling at its own pace.</summary>
    public static Node Sparks(float reach) => Kit.Box(Enumerable.Range(0, 9).Select(i =>
    {
        var spark = Kit.Icon(Icons.Sparkle, 34 + i * 13 % 40);
        var half = 0.5f + i % 4 * 0.17f;
        var twinkle = new Feedback
        {
            AtOnce = true,
            Loop = true,
            Effects =
            {
                new ScaleEffect { Target = spark, From = new Vector3(0.45f), Length = half },
                new ScaleEffect { Target = spark, To = new Vector3(0.45f), At = half, Length = half },
            },
        };
        return spark.With(twinkle).At(Anchor.Center, MathF.Cos(i * 0.42f - 0.1f) * reach * (1 + i % 3 * 0.25f), MathF.Sin(i * 2.4f) * reach * 0.4f);
    }));

    protected override void EachFrameLate()
    {
        var now = (_stacks.ProductStacks.Value.Count, ByShape.IsWide);
        if (now != _arranged && now.Count > 0)
            Arrange(now.Count, now.IsWide);
        _arranged = now;
    }

    protected override void WhenInactive() => _arranged = default;

    private void Arrange(int count, bool isWide)
    {
        var room = isWide ? WideRoom : TallRoom;
        var usual = Math.Min(count, isWide ? 5 : 3);
        _grid.Columns = Enumerable.Range(usual, count - usual + 1).MaxBy(Scale);
        Object.LocalScale = new Vector3(Scale(_grid.Columns));
        foreach (var (index, tile) in Object.Children.Cast<Node>().Index())
        {
            tile.GetBelow<Label>(inactiveToo: true).Last().Enabled = Object.LocalScale.X >= LeastScaleWithNames;
            if (count != _arranged.Count)
                Motions.Appear(tile, Math.Min(index, 12));
        }

        float Scale(int columns) => MathF.Min(1, MathF.Min(room.X / (columns * Cell.X), room.Y / ((count + columns - 1) / columns * Cell.Y)));
    }

    private Node Tile()
    {
        var item = Widgets.Thumbnail(200);
        var view = item.Get<ItemThumbnailView>()!;
        var halo = Kit.Halo(Color.Clear, 360);
        var name = Kit.Words("", Fonts.Outlined(30));
        view._rarity += rarity => halo.Light = rarity > Data.ItemRarity.Common ? Tones.Of(rarity).Upper : Color.Clear;
        view._title = name.Label.Localized();
        // a press anywhere goes on, also on a reward
        item.Look.With(new FadeGroup { TakesInput = false }).Sized(200, 200).At(Anchor.Top);
        item.Children[0].Children.Add([halo.At(Anchor.Top, 0, 80), name.Sized(250, 72).At(Anchor.Bottom)]);
        halo.Index = 0;
        return item;
    }
}
