/*
 * Sets children out row by row in cells of one size. Measure settles that size and the number of
 * rows for a given width, and WantsHeight and Place both build on it. WantsWidth is given no room
 * to divide, so it asks the children when the cell width is 0.
 */
using System.Numerics;

namespace Quendal.Engine;

/// <summary>Children in rows of equal cells, from the top left.</summary>
public sealed class GridLayout : Layout
{
    public GridLayout() => Align = Align.Top;

    public int Columns
    {
        get;
        // At least 1, because cell widths and rows are found by dividing by it.
        set => Set(ref field, Math.Max(1, value));
    } = 1;

    /// <summary>Size of a cell. A width of 0 shares the room among the columns, a height of 0 is that of the highest child.</summary>
    public Vector2 Cell
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>A last row that is not full stands in the middle.</summary>
    public bool CentresLastRow
    {
        get;
        set => Set(ref field, value);
    }

    internal override (float Least, float Wanted) WantsWidth(Node node)
    {
        var (least, wanted) = (Cell.X, Cell.X);
        if (Cell.X == 0)
        {
            foreach (var child in new Placed(node))
            {
                var own = child.WantsWidth();
                (least, wanted) = (MathF.Max(least, own.Least), MathF.Max(wanted, own.Wanted));
            }
        }
        var rest = Padding.Across + Gap * (Columns - 1);
        return (least * Columns + rest, wanted * Columns + rest);
    }

    internal override float WantsHeight(Node node, float width)
    {
        var (cell, rows, _) = Measure(node, width - Padding.Across);
        return rows * cell.Y + Gap * Math.Max(0, rows - 1) + Padding.Down;
    }

    internal override void Place(Node node, Rect room)
    {
        var (cell, rows, count) = Measure(node, room.Width);
        var used = new Vector2(Columns * cell.X + Gap * (Columns - 1), rows * cell.Y + Gap * Math.Max(0, rows - 1));
        var free = (room.Size - used) * Align.Share();
        var (left, top, i) = (room.X + free.X, room.Y + free.Y + used.Y, 0);
        foreach (var child in new Placed(node))
        {
            var (row, column) = Math.DivRem(i++, Columns);
            // Counted in columns: 5 children in 3 columns leave 1 of 6 cells empty, so the last
            // row moves right by half a column.
            var indent = CentresLastRow && row == rows - 1 ? (rows * Columns - count) / 2f : 0;
            child.PlaceIn(new Rect(left + (indent + column) * (cell.X + Gap), top - row * (cell.Y + Gap) - cell.Y, cell.X, cell.Y));
        }
    }

    private (Vector2 Cell, int Rows, int Count) Measure(Node node, float room)
    {
        // With a cell width of 0, a room of 320, 3 columns and a gap of 10 give (320 - 20) / 3 =
        // 100.
        var width = Cell.X > 0 ? Cell.X : (room - Gap * (Columns - 1)) / Columns;
        var (height, count) = (Cell.Y, 0);
        foreach (var child in new Placed(node))
        {
            count++;
            if (Cell.Y == 0)
                height = MathF.Max(height, child.WantsHeight(width));
        }
        // Rounds the rows up: 5 children in 3 columns make 7 / 3 = 2, and no children make 0.
        return (new Vector2(width, height), (count + Columns - 1) / Columns, count);
    }
}
