using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// All that never moves, as a camera at rest sees it: drawn once, with its depth, and copied into the window from then on. The picture stays the same;
/// without a graphics card, the scenery costs more than everything that moves before it.
/// </summary>
internal sealed unsafe class KeptScenery : IDisposable
{
    private readonly Shader _shader = new("kept");
    private readonly uint _array = Rlgl.LoadVertexArray();
    private readonly int _coloursPlace, _depthsPlace;
    private readonly Vector4[] _lamps = new Vector4[PointLights.Most];
    private readonly Vector3[] _lampColours = new Vector3[PointLights.Most];
    private (Matrix4x4 View, Matrix4x4 Shadow, Lighting Lighting, ColourTable Table, int Version, int Width, int Height) _view;
    private uint _frame, _colours, _depths;
    private bool _isDrawn, _rested;

    public KeptScenery() => (_coloursPlace, _depthsPlace) = (_shader["uColours"], _shader["uDepths"]);

    /// <summary>
    /// Whether it is worth keeping: not while it looks different in each picture, as when the camera flies, but already in the first one after a change.
    /// </summary>
    public bool Rests(in Lens lens, Lighting lighting, ColourTable table, PointLights lights, ShadowMap shadows, int width, int height)
    {
        var view = (lens.Both, shadows.Matrix, lighting, table, Stage.StillVersion, width, height);
        if (view == _view && lights.Places.SequenceEqual(_lamps) && lights.Colours.SequenceEqual(_lampColours))
            return _rested = true;
        if ((width, height) != (_view.Width, _view.Height))
            Unload();
        (_view, _isDrawn) = (view, false);
        lights.Places.CopyTo(_lamps);
        lights.Colours.CopyTo(_lampColours);
        var isFirst = _rested;
        _rested = false;
        return isFirst;
    }

    /// <summary>True when it has to be drawn, up to <see cref="End"/>.</summary>
    public bool Begin()
    {
        if (_isDrawn)
            return false;
        if (_frame == 0)
            Load(_view.Width, _view.Height);
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.ClearScreenBuffers();
        return true;
    }

    public void End()
    {
        _isDrawn = true;
        Rlgl.DisableFramebuffer();
    }

    /// <summary>Puts it behind whatever the window shows already, and before whatever comes later.</summary>
    public void Draw()
    {
        _shader.Use();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(_colours);
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(_depths);
        Shader.Set(_coloursPlace, 0);
        Shader.Set(_depthsPlace, 1);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        Unload();
        Rlgl.UnloadVertexArray(_array);
        _shader.Dispose();
    }

    private void Load(int width, int height)
    {
        _frame = Rlgl.LoadFramebuffer();
        _colours = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        _depths = Rlgl.LoadTextureDepth(width, height, false);
        Rlgl.FramebufferAttach(_frame, _colours, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(_frame, _depths, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }

    private void Unload()
    {
        if (_frame == 0)
            return;
        Rlgl.UnloadFramebuffer(_frame);
        Rlgl.UnloadTexture(_colours);
        Rlgl.UnloadTexture(_depths);
        _frame = 0;
    }
}
