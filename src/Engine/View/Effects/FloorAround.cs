using System.Numerics;

namespace Quendal.Engine;

/// <summary>All floor but a circle round its object: it darkens, and waves run over it towards that circle, where it is safe.</summary>
public sealed class FloorAround : SceneEffect
{
    /// <summary>Metres from one wave to the next, the length of one, and how broad the belts are of which the floor is made.</summary>
    private const float WaveEvery = 3.4f, Wake = 1.2f, Belt = 2.2f;

    private const int Pieces = 40;

    /// <summary>A flat floor's light lies over its shadows, and below its marks.</summary>
    private const float Height = 0.03f;

    /// <summary>The radius of the circle, and how far the floor is covered, in metres.</summary>
    public float Inner { get; set; } = 2;

    public float Outer { get; set; } = 18;

    public Color Floor { get; set; } = "#7a081c";

    public Color Wave { get; set; } = "#ff4a38";

    /// <summary>Metres that the waves have run.</summary>
    public float Flow { get; set; }

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        var at = Object.DrawnPose.Position with { Y = Height };
        for (var inner = Inner; inner < Outer; inner += Belt)
            Lay(inner, Math.Min(inner + Belt, Outer), Floor, EffectShape.Solid, 0);
        for (var front = Inner + WaveEvery - Flow % WaveEvery; front < Outer; front += WaveEvery)
            Lay(front, front + Wake, Wave, EffectShape.Blade, 0.35f);

        void Lay(float near, float far, Color colour, EffectShape shape, float add)
        {
            var (last, lastColour) = (Vector3.Zero, Color.Clear);
            for (var i = 0; i <= Pieces; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / Pieces);
                var way = new Vector3(sin, 0, cos);
                var here = colour.Fade(Math.Clamp(Ground.RoomAt(at + way * ((near + far) / 2)) + 0.8f, 0, 1));
                if (i > 0 && here.A + lastColour.A > 0)
                    batch.Quad(shape, at + last * near, at + last * far, at + way * far, at + way * near, lastColour, here, add);
                (last, lastColour) = (way, here);
            }
        }
    }
}
