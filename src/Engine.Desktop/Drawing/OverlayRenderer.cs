using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Vignette, blood and curse around the rim of the window. The middle, where none of them shows, is not drawn. The vignette is there in every frame and wide,
/// so it has a shader without the drops and the smoke of the others.
/// </summary>
internal sealed unsafe class OverlayRenderer : IDisposable
{
    private const int Sides = 32;

    private readonly Layer _vignette = new(new Shader("overlay", ("VIGNETTE", 1))), _stains = new(new Shader("overlay"));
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

        // without blood and curse it covers no pixel, but so that shader is at work long before the first wound: its first use takes time
        var (blood, curse) = (effects.Blood ? effects.BloodAmount : 0, effects.Curse ? effects.CurseAmount : 0);
        Draw(_stains, default, new Vector4(0, blood, curse, (float)(Clock.RealTime % 1000)));
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_buffer);
        _vignette.Shader.Dispose();
        _stains.Shader.Dispose();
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
