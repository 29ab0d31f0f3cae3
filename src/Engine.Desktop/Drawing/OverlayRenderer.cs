using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Vignette, blood and curse around the rim of the window. The middle, where none of them shows, is not drawn. They cover much of the window, so they are
/// worked out at the corners of a fine ring, together, and not for each pixel.
/// </summary>
internal sealed unsafe class OverlayRenderer : IDisposable
{
    private const int Sides = 128, Rings = 8;

    private readonly Shader _shader = new("overlay");
    private readonly int _vignettePlace, _amountsPlace, _corners;
    private readonly uint _array, _buffer;

    public OverlayRenderer()
    {
        (_vignettePlace, _amountsPlace) = (_shader["uVignette"], _shader["uAmounts"]);
        List<Vector3> points = [];
        for (var ring = 0; ring < Rings; ring++)
            for (var i = 0; i < Sides; i++)
                points.AddRange([
                    Corner(i, ring + 1), Corner(i + 1, ring + 1), Corner(i + 1, ring), Corner(i, ring + 1), Corner(i + 1, ring), Corner(i, ring),
                ]);
        _corners = points.Count;
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        fixed (Vector3* first = points.ToArray())
            _buffer = Rlgl.LoadVertexBuffer(first, _corners * sizeof(Vector3), false);
        VertexLayout.Add<Vector3>(0, 3, VertexLayout.Float, 0);
        Rlgl.DisableVertexArray();

        static Vector3 Corner(int side, int ring) =>
            new(float.CosPi(2f * (side % Sides) / Sides), float.SinPi(2f * (side % Sides) / Sides), (float)ring / Rings);
    }

    public void Draw(PostEffects effects)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableVertexArray(_array);
        _shader.Use();
        Shader.Set(_vignettePlace, new Vector4(effects.VignetteColor.Rgb, effects.Vignette ? effects.VignetteAmount : 0));
        Shader.Set(_amountsPlace, new Vector4(
            effects.VignetteSoftness, effects.Blood ? effects.BloodAmount : 0, effects.Curse ? effects.CurseAmount : 0, (float)(Clock.RealTime % 1000)));
        Rlgl.DrawVertexArray(0, _corners);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_buffer);
        _shader.Dispose();
    }
}
