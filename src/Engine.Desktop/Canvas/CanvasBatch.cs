using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>The quads of one frame's interface, divided into runs that share texture and shader.</summary>
internal sealed class CanvasBatch
{
    private readonly List<Run> _runs = [];
    private CanvasVertex[] _vertices = new CanvasVertex[4 * 1024];
    private int _count;

    public ReadOnlySpan<CanvasVertex> Vertices => _vertices.AsSpan(0, _count);

    public IReadOnlyList<Run> Runs => _runs;

    public int Quads => _count / 4;

    public void Clear()
    {
        _runs.Clear();
        _count = 0;
    }

    /// <param name="isPlain">Whether the following quads are pixel-aligned and unclipped.</param>
    public void Use(uint texture, bool isPlain)
    {
        if (_runs.Count == 0 || _runs[^1].Texture != texture || _runs[^1].IsPlain != isPlain)
            _runs.Add(new Run(texture, isPlain, Quads));
    }

    /// <summary>An upright rectangle on the grid. Texture coordinates run from 0 to 1, from the upper left corner.</summary>
    public void Add(in PixelGrid grid, CanvasVertex start, Rect place, Vector2 from, Vector2 to, uint top, uint bottom)
    {
        if (place.IsEmpty)
            return;
        Corner(grid, start, new Vector2(place.Left, place.Top), from, top);
        Corner(grid, start, new Vector2(place.Left, place.Bottom), new Vector2(from.X, to.Y), bottom);
        Corner(grid, start, new Vector2(place.Right, place.Bottom), to, bottom);
        Corner(grid, start, new Vector2(place.Right, place.Top), new Vector2(to.X, from.Y), top);
    }

    /// <summary>Adds vertices that are in window pixels already.</summary>
    public void Add(ReadOnlySpan<CanvasVertex> corners)
    {
        foreach (ref readonly var corner in corners)
            Append(corner);
    }

    public void Corner(in PixelGrid grid, CanvasVertex start, Vector2 place, Vector2 texture, uint colour)
    {
        place = grid.Finish(place);
        (start.X, start.Y, start.U, start.V, start.Colour) = (place.X, place.Y, texture.X, texture.Y, colour);
        Append(start);
    }

    private void Append(in CanvasVertex corner)
    {
        if (_count == _vertices.Length)
            Array.Resize(ref _vertices, _count * 2);
        _vertices[_count++] = corner;
    }

    /// <summary>Quads that are drawn alike, up to the next run.</summary>
    public readonly record struct Run(uint Texture, bool IsPlain, int First);
}
