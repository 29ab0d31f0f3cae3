/*
 * Shelves are stacked from the top of the square and filled from the left. Single pictures are not
 * given back; Clear empties everything. It has to be called before the first Take, because with a
 * side of 0 nothing fits.
 */
namespace Quendal.Engine.Desktop;

/// <summary>A shelf packer: finds room for pictures in a square, in rows that each hold pictures of nearly one height.</summary>
internal sealed class AtlasShelves
{
    private readonly List<Shelf> _shelves = [];
    private int _side, _used;

    public void Clear(int newSide)
    {
        _shelves.Clear();
        (_side, _used) = (newSide, 0);
    }

    /// <summary>False when no room is left.</summary>
    public bool Take(int width, int height, out int x, out int y)
    {
        var best = -1;
        for (var i = 0; i < _shelves.Count; i++)
        {
            var shelf = _shelves[i];
            // A picture 20 high accepts shelves from 20 to 29, as 20 * 1.25 + 4 = 29. The lowest
            // that fits wins, which wastes least.
            var fits = shelf.Height >= height && shelf.Height <= height * 1.25f + 4 && shelf.Used + width <= _side;
            if (fits && (best < 0 || shelf.Height < _shelves[best].Height))
                best = i;
        }
        if (best < 0)
        {
            // Rounded up to a multiple of 4: a picture 21 high opens a shelf of 24, which later
            // takes one of 23 too.
            var room = (height + 3) / 4 * 4;
            if (_used + room > _side || width > _side)
            {
                (x, y) = (0, 0);
                return false;
            }
            best = _shelves.Count;
            _shelves.Add(new Shelf(_used, room, 0));
            _used += room;
        }
        var chosen = _shelves[best];
        (x, y) = (chosen.Used, chosen.Y);
        _shelves[best] = chosen with { Used = chosen.Used + width };
        return true;
    }

    private readonly record struct Shelf(int Y, int Height, int Used);
}
