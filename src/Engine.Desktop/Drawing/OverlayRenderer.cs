using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Vignette, blood and curse around the rim of the window. The middle, where none of them shows, is not drawn. Each has a shader of its own: they cover
/// much of the window, and seldom show together.
/// </summary>
internal sealed unsafe class OverlayRenderer : IDisposable
{
    private const int Sides = 32;

    private readonly Layer _vignette = new(new Shader("overlay", ("VIGNETTE", 1))), _blood = new(new Shader("overlay", ("BLOOD", 1)));
    private readonly Layer _curse = new(new Shader("overlay"));
    private readonly int _corners;
    private readonly uint _array, _buffer;

    public OverlayRenderer()
    {
        List<Vector3> points = [];
        for (var i = 0; i < Sides; i++)
            points.AddRange([Corner(i, 1), Corner(i + 1, 1), Corner(i + 1, 0), Corner(i, 1), Corner(i + 1, 0), Corner(i, 0)]);
        _corners = points.Count;
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        fixed (Vector3* first = points.ToArray())
            _buffer = Rlgl.LoadVertexBuffer(first, _corners * sizeof(Vector3), false);
        VertexLayout.Add<Vector3>(0, 3, VertexLayout.Float, 0);
        Rlgl.DisableVertexArray();

        static Vector3 Corner(int side, float outer) => new(float.CosPi(2f * (side % Sides) / Sides), float.SinPi(2f * (side % Sides) / Sides), outer);
    }

    public void Draw(PostEffects effects)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableVertexArray(_array);
        Draw(_vignette, new Vector4(effects.VignetteColor.Rgb, effects.Vignette ? effects.VignetteAmount : 0), new Vector4(effects.VignetteSoftness, 0, 0, 0));

        // of an amount of 0 no pixel is covered, but so these shaders are at work long before the first wound: their first use takes time
        Draw(_curse, default, new Vector4(0, 0, effects.Curse ? effects.CurseAmount : 0, (float)(Clock.RealTime % 1000)));
        Draw(_blood, default, new Vector4(0, effects.Blood ? effects.BloodAmount : 0, 0, 0));
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_buffer);
        _vignette.Shader.Dispose();
        _blood.Shader.Dispose();
        _curse.Shader.Dispose();
    }

    private void Draw(Layer layer, Vector4 vignette, Vector4 amounts)
    {
        layer.Shader.Use();
        Shader.Set(layer.VignettePlace, vignette);
        Shader.Set(layer.AmountsPlace, amounts);
        Rlgl.DrawVertexArray(0, _corners);
    }

    private sealed record Layer(Shader Shader)
    {
        public int VignettePlace { get; } = Shader["uVignette"];

        public int AmountsPlace { get; } = Shader["uAmounts"];
    }
}
