using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Draws all canvases over the finished scene in a few calls: nearly everything lies in the atlas and stands still, so a new draw call begins only for what
/// moves, glows, is masked or has a texture of its own.
/// </summary>
internal sealed unsafe class CanvasRenderer : IDisposable
{
    private readonly Shader _plain = new("canvasplain"), _full = new("canvas");
    private readonly Atlas _atlas = new();
    private readonly CanvasBatch _batch = new();
    private readonly Overdraw _overdraw = new();
    private readonly PaintingTime _time = new();
    private readonly ImageWriter _images;
    private readonly LabelWriter _labels;
    private readonly uint _array, _vertices;
    private readonly int _plainWindow, _fullWindow;

    public CanvasRenderer()
    {
        (_images, _labels) = (new ImageWriter(_atlas, _batch, _overdraw, _time), new LabelWriter(_atlas, _batch));
        (_plainWindow, _fullWindow) = (_plain["uWindow"], _full["uWindow"]);
        (_array, _vertices) = QuadBuffer.Load(sizeof(CanvasVertex));
        VertexLayout.Add<CanvasVertex>(0, 2, VertexLayout.Float, 0);
        VertexLayout.Add<CanvasVertex>(1, 2, VertexLayout.Float, 8);
        VertexLayout.Add<CanvasVertex>(2, 4, VertexLayout.UnsignedByte, 16, isShare: true);
        VertexLayout.Add<CanvasVertex>(3, 4, VertexLayout.Short, 20);
        VertexLayout.Add<CanvasVertex>(4, 2, VertexLayout.Short, 28);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Draw calls and quads of the last frame.</summary>
    public (int Calls, int Quads) Count { get; private set; }

    /// <summary>False while pictures still wait to be painted.</summary>
    public bool IsWhole => _time.WasEnough;

    /// <summary>Composes the interface, before the scene is drawn. Returns the largest area of the window that it hides, which may be empty.</summary>
    /// <param name="whole">Paints every new picture now; otherwise some may come a few frames later.</param>
    public Rect Compose(bool whole)
    {
        _time.BeginFrame(whole);
        var drawn = CanvasView.Collect();
        Write(drawn);
        for (var again = 0; _atlas.IsFull && _atlas.MakeRoom(larger: again > 0); again++)
            Write(drawn);
        return _overdraw.Largest;
    }

    /// <summary>Draws what was composed last.</summary>
    public void Draw(int width, int height)
    {
        var seen = _overdraw.Trim(_batch);
        Count = (0, seen.Quads);
        if (seen.Quads == 0)
            return;
        Rlgl.DrawRenderBatchActive();
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        var window = new Vector4(2f / width, 2f / height, _atlas.Side, 0);
        _plain.Use();
        Shader.Set(_plainWindow, window);
        _full.Use();
        Shader.Set(_fullWindow, window);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableVertexArray(_array);
        for (var first = 0; first < seen.Quads; first += QuadBuffer.Most)
            Send(seen, first, Math.Min(first + QuadBuffer.Most, seen.Quads));
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        _atlas.Dispose();
        _plain.Dispose();
        _full.Dispose();
    }

    private void Write(ReadOnlySpan<DrawnGraphic> drawn)
    {
        _batch.Clear();
        _overdraw.Clear();
        foreach (ref readonly var one in drawn)
        {
            if (one.Graphic is Image image)
                _images.Write(one, image);
            else if (one.Graphic is Label label)
                _labels.Write(one, label);
        }
    }

    /// <summary>Uploads and draws as many quads as the index buffer reaches, run by run.</summary>
    private void Send(CanvasBatch seen, int first, int end)
    {
        fixed (CanvasVertex* start = seen.Vertices[(first * 4)..(end * 4)])
            Rlgl.UpdateVertexBuffer(_vertices, start, (end - first) * 4 * sizeof(CanvasVertex), 0);
        for (var i = 0; i < seen.Runs.Count; i++)
        {
            var from = Math.Max(first, seen.Runs[i].First);
            var to = Math.Min(end, i + 1 < seen.Runs.Count ? seen.Runs[i + 1].First : seen.Quads);
            if (from >= to)
                continue;
            (seen.Runs[i].IsPlain ? _plain : _full).Use();
            Rlgl.EnableTexture(seen.Runs[i].Texture);
            Rlgl.DrawVertexArrayElements((from - first) * 6, (to - from) * 6, null);
            Count = (Count.Calls + 1, Count.Quads);
        }
    }
}
