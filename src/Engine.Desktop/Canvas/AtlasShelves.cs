namespace Quendal.Engine.Desktop;

/// <summary>A shelf packer: finds room for pictures in a square, in rows that each hold pictures of nearly one height.</summary>
internal sealed class AtlasShelves
{
    private readonly List<Shelf> shelves = [];
    private int side, used;

    public void Clear(int newSide)
    {
        shelves.Clear();
        (side, used) = (newSide, 0);
    }

    /// <summary>False when no room is left.</summary>
    public bool Take(int width, int height, out int x, out int y)
    {
        var best = -1;
        for (var i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            var fits = shelf.Height >= height && shelf.Height <= height * 1.25f + 4 && shelf.Used + width <= side;
            if (fits && (best < 0 || shelf.Height < shelves[best].Height))
                best = i;
        }
        if (best < 0)
        {
            var room = (height + 3) / 4 * 4;
            if (used + room > side || width > side)
            {
                (x, y) = (0, 0);
                return false;
            }
            best = shelves.Count;
            shelves.Add(new Shelf(used, room, 0));
            used += room;
        }
        var chosen = shelves[best];
        (x, y) = (chosen.Used, chosen.Y);
        shelves[best] = chosen with { Used = chosen.Used + width };
        return true;
    }

    private readonly record struct Shelf(int Y, int Height, int Used);
}
