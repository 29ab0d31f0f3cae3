/*
 * Draws the effects around the rim as one ring-shaped mesh, blended over the finished picture. The
 * constructor builds the mesh once and never changes it; each corner holds only a direction and
 * how far across the ring it lies. What changes from picture to picture goes to the shader as two
 * vectors when drawing. It needs an open window.
 */
using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Vignette, blood and curse around the rim of the window. The middle, where none of them shows, is not drawn. They cover much of the window, so they are
/// worked out at the corners of a fine ring, together, and not for each pixel.
/// </summary>
internal sealed unsafe class OverlayRenderer : IDisposable
{
    private const int Sides = 48, Rings = 6;

    private readonly Shader _shader = new("overlay");
    private readonly int _vignettePlace, _amountsPlace;
    private readonly uint _array, _corners, _indices;

    public OverlayRenderer()
    {
        (_vignettePlace, _amountsPlace) = (_shader["uVignette"], _shader["uAmounts"]);
        var corners = new Vector3[Sides * (Rings + 1)];
        // X and Y are a point on the unit circle, Z is the share of the way from the first circle
        // to the last. Corner 100 is number 4 on circle 2, so Z is 2 / 6; the division by Sides
        // has to stay a whole one.
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new Vector3(float.CosPi(2f * (i % Sides) / Sides), float.SinPi(2f * (i % Sides) / Sides), (float)(i / Sides) / Rings);
        var indices = new ushort[Sides * Rings * 6];
        for (var i = 0; i < Sides * Rings; i++)
        {
            // The neighbour on the same circle, wrapping at its end so that the ring closes: 95 is
            // followed by 48, not 96.
            var next = i - i % Sides + (i + 1) % Sides;
            ReadOnlySpan<int> both = [i + Sides, next + Sides, next, i + Sides, next, i];
            for (var k = 0; k < both.Length; k++)
                indices[i * both.Length + k] = (ushort)both[k];
        }
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        fixed (Vector3* first = corners)
            _corners = Rlgl.LoadVertexBuffer(first, corners.Length * sizeof(Vector3), false);
        fixed (ushort* first = indices)
            _indices = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        VertexLayout.Add<Vector3>(0, 3, VertexLayout.Float, 0);
        Rlgl.DisableVertexArray();
    }

    public void Draw(PostEffects effects)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableVertexArray(_array);
        _shader.Use();
        Shader.Set(_vignettePlace, new Vector4(effects.VignetteColor.Rgb, effects.Vignette ? effects.VignetteAmount : 0));
        // An effect that is switched off is sent with amount 0. The time starts again at every
        // 1000, because a float gets too coarse for smooth movement as it grows.
        Shader.Set(_amountsPlace, new Vector4(
            effects.VignetteSoftness, effects.Blood ? effects.BloodAmount : 0, effects.Curse ? effects.CurseAmount : 0, (float)(Clock.RealTime % 1000)));
        Rlgl.DrawVertexArrayElements(0, Sides * Rings * 6, null);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        // Only the blend mode is put back; blending itself stays on.
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_corners);
        Rlgl.UnloadVertexBuffer(_indices);
        _shader.Dispose();
    }
}
