using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Writes the nearest depth into a part of the window, so that no pixel of the scene is shaded where the interface will hide it.</summary>
internal sealed class Blind : IDisposable
{
    private readonly Shader _shader = new("blind");
    private readonly uint _array = Rlgl.LoadVertexArray();
    private readonly int _areaPlace;

    public Blind() => _areaPlace = _shader["uArea"];

    public void Draw(Rect pixels, int width, int height)
    {
        var half = new Vector2(width, height) / 2;
        var (min, max) = (pixels.Min / half - Vector2.One, pixels.Max / half - Vector2.One);
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ColorMask(false, false, false, false);
        _shader.Use();
        Shader.Set(_areaPlace, new Vector4(min, max.X, max.Y));
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArray(0, 6);
        Rlgl.DisableVertexArray();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        _shader.Dispose();
    }
}
