/*
 * Arranges a list of rewards whose length may change while it is shown. Build joins this component
 * to a stack widget that makes its tiles with Tile. EachFrameLate compares the count and the
 * screen's shape with the last arrangement, and Arrange picks sizes and columns for Place to
 * apply.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The rewards of a moment with their names, dealt out one after the other: five a row. Of more than two rows only the first stays large, and the rest lies
/// below it, small.
/// </summary>
internal sealed class RewardTiles : Component
{
    private const float Side = 200, LargestOfSmall = 0.6f;

    /// <summary>
    /// Small cells are 224 square, with no room for a name. The rooms bound the whole arrangement
    /// on a wide and on a tall screen.
    /// </summary>
    private static readonly Vector2 Cell = new(264, 280), SmallCell = new(Side + 24), WideRoom = new(1800, 500), TallRoom = new(1016, 840);

    private ProductStacksController _stacks = null!;
    private (int Count, bool IsWide) _arranged;

    /// <summary>Its upper edge lies a little below the middle of the screen.</summary>
    public static Widget<ProductStacksController, Node> Build()
    {
        var tiles = new RewardTiles();
        var cells = Kit.Box().With(tiles).At(Anchor.Center, 0, -16);
        var widget = Widgets.Stacks(Kit.Box(cells), cells, Tile);
        // Set last because the widget needs the cells, which already carry this component. It must
        // be there before the first frame runs.
        tiles._stacks = widget.Controller;
        return widget.Over();
    }

    /// <summary>Little stars to both sides, each twinkling at its own pace.</summary>
    public static Node Sparks(float reach) => Kit.Box(Enumerable.Range(0, 9).Select(i =>
    {
        var spark = Kit.Icon(Icons.Sparkle, 34 + i * 13 % 40);
        // Growing and shrinking take half each, from 0.5 to 1.01, and both ends meet at 0.45, so
        // the loop has no jump.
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
        // The cosine leads the nine from right to left, while the sine scatters their heights
        // within 0.4 of reach.
        return spark.With(twinkle).At(Anchor.Center, MathF.Cos(i * 0.42f - 0.1f) * reach * (1 + i % 3 * 0.25f), MathF.Sin(i * 2.4f) * reach * 0.4f);
    }));

    protected override void EachFrameLate()
    {
        var now = (_stacks.ProductStacks.Value.Count, ByShape.IsWide);
        if (now != _arranged && now.Count > 0)
            Arrange(now.Count, now.IsWide);
        // Stored only after Arrange, which compares the new count with the old one.
        _arranged = now;
    }

    /// <summary>
    /// Forgetting the count makes the same number of rewards appear afresh next time.
    /// </summary>
    protected override void WhenInactive() => _arranged = default;

    private void Arrange(int count, bool isWide)
    {
        var room = isWide ? WideRoom : TallRoom;
        var (columns, rows) = isWide ? (5, 2) : (3, 3);
        // Wide, ten rewards all stay large, but twelve give five large and seven small.
        var large = count > columns * rows ? columns : count;
        // Rows are rounded up: ten in fives make two rows, 560 high, so they shrink to 500 / 560,
        // about 0.89.
        var scale = MathF.Min(1, room.Y / ((large + columns - 1) / columns * Cell.Y));
        var tiles = Object.Children.Cast<Node>().Take(count).ToList();
        Place(tiles[..large], columns, Cell, scale, top: 0);

        var (rest, free) = (count - large, room - new Vector2(0, Cell.Y));
        if (rest > 0)
        {
            // Tries every number of columns and keeps the one with the largest tiles. Twenty small
            // ones on a wide screen get ten columns and a scale of about 0.49, limited by the 220
            // left in height.
            var among = Enumerable.Range(1, rest).MaxBy(SmallScale);
            Place(tiles[large..], among, SmallCell, SmallScale(among), Cell.Y);
        }

        // When only the shape has changed, the tiles move without appearing again.
        if (count == _arranged.Count)
            return;
        foreach (var (index, tile) in tiles.Index())
            Motions.Appear(tile, Math.Min(index, 12));

        float SmallScale(int among) =>
            MathF.Min(LargestOfSmall, MathF.Min(free.X / (among * SmallCell.X), free.Y / ((rest + among - 1) / among * SmallCell.Y)));
    }

    /// <summary>A last row that is not full stands in the middle.</summary>
    private static void Place(List<Node> tiles, int columns, Vector2 cell, float scale, float top)
    {
        foreach (var (index, tile) in tiles.Index())
        {
            var (row, column) = Math.DivRem(index, columns);
            // Seven tiles in fives leave two in the last row, at half a cell left and right of the
            // middle.
            var inRow = Math.Min(columns, tiles.Count - row * columns);
            // Half of the full Cell is used for small tiles too, because every tile has that size
            // before scaling.
            tile.At(Anchor.Center, (column - (inRow - 1) / 2f) * cell.X * scale, -top - (row * cell.Y + Cell.Y / 2) * scale);
            tile.Children[0].LocalScale = new Vector3(scale);
            // Small tiles lose their name. It is found as the last label, so Tile must keep adding
            // it last.
            tile.GetBelow<Label>(inactiveToo: true).Last().Enabled = cell == Cell;
        }
    }

    private static Node Tile()
    {
        var item = Widgets.Thumbnail(Side);
        var view = item.Get<ItemThumbnailView>()!;
        var halo = Kit.Halo(Color.Clear, 360);
        var name = Kit.Words("", Fonts.Outlined(30));
        view._rarity += rarity => halo.Light = rarity > Data.ItemRarity.Common ? Tones.Of(rarity).Upper : Color.Clear;
        view._title = name.Label.Localized();
        // a press anywhere goes on, also on a reward
        item.Look.With(new FadeGroup { TakesInput = false }).Sized(Side, Side).At(Anchor.Top);
        // Added to the first child, because Place scales that one and the halo and name must
        // shrink along.
        item.Children[0].Children.Add([halo.At(Anchor.Top, 0, 80), name.Sized(250, 72).At(Anchor.Bottom)]);
        halo.Index = 0;
        return item.Sized(Cell.X, Cell.Y);
    }
}
