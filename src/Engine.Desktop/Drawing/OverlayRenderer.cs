using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Vignette, blood and curse around the rim of the window. The middle, where nothing of them shows, is left out.</summary>
internal sealed unsafe class OverlayRenderer : IDisposable
{
    private const int Float = 0x1406;

    private readonly Shader shader = new("overlay");
    private readonly int vignettePlace, amountsPlace, corners;
    private readonly uint array, buffer;

    public OverlayRenderer()
    {
        (vignettePlace, amountsPlace) = (shader["uVignette"], shader["uAmounts"]);
        const float Inner = 0.5f;
        List<Vector2> points = [];
        ReadOnlySpan<Vector2> rim = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)];
        for (var i = 0; i < 4; i++)
        {
            var (a, b) = (rim[i], rim[(i + 1) % 4]);
            points.AddRange([a, b, b * Inner, a, b * Inner, a * Inner]);
        }
        corners = points.Count;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Vector2* first = points.ToArray())
            buffer = Rlgl.LoadVertexBuffer(first, corners * sizeof(Vector2), false);
        Rlgl.SetVertexAttribute(0, 2, Float, false, sizeof(Vector2), 0);
        Rlgl.EnableVertexAttribute(0);
        Rlgl.DisableVertexArray();
    }

    public void Draw(PostEffects effects)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        shader.Use();
        Shader.Set(vignettePlace, new Vector4(effects.VignetteColor.Rgb, effects.Vignette ? effects.VignetteAmount : 0));
        Shader.Set(amountsPlace, new Vector4(
            effects.VignetteSoftness,
            effects.Blood ? effects.BloodAmount : 0,
            effects.Curse ? effects.CurseAmount : 0,
            (float)(Clock.RealTime % 1000)));
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(0, corners);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        shader.Dispose();
    }
}
