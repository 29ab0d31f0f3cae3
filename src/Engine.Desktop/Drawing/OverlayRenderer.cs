using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Vignette, blood and curse around the rim of the window. The middle, where none of them shows, is not drawn.</summary>
internal sealed unsafe class OverlayRenderer : IDisposable
{
    private const int Sides = 32;

    private readonly Shader shader = new("overlay");
    private readonly int vignettePlace, amountsPlace, corners;
    private readonly uint array, buffer;

    public OverlayRenderer()
    {
        (vignettePlace, amountsPlace) = (shader["uVignette"], shader["uAmounts"]);
        List<Vector3> points = [];
        for (var i = 0; i < Sides; i++)
            points.AddRange([Corner(i, 1), Corner(i + 1, 1), Corner(i + 1, 0), Corner(i, 1), Corner(i + 1, 0), Corner(i, 0)]);
        corners = points.Count;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Vector3* first = points.ToArray())
            buffer = Rlgl.LoadVertexBuffer(first, corners * sizeof(Vector3), false);
        VertexLayout.Add<Vector3>(0, 3, VertexLayout.Float, 0);
        Rlgl.DisableVertexArray();

        static Vector3 Corner(int side, float outer) => new(float.CosPi(2f * (side % Sides) / Sides), float.SinPi(2f * (side % Sides) / Sides), outer);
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
