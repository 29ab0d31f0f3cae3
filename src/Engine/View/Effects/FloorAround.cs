using System.Numerics;

namespace Quendal.Engine;

/// <summary>All floor but a circle round its object: it darkens, and waves run over it towards that circle, where it is safe.</summary>
public sealed class FloorAround : SceneEffect
{
    /// <summary>Metres from one wave to the next, the length of one, and how much of that is bright before it fades.</summary>
    private const float WaveEvery = 3.4f, Wake = 1.2f, Crest = 0.5f;

    private const int Pieces = 40;

    /// <summary>A flat floor's light lies over its shadows, and below its marks.</summary>
    private const float Height = 0.03f;

    /// <summary>The radius of the circle, and how far the floor is covered, in metres.</summary>
    public float Inner { get; set; } = 2;

    public float Outer { get; set; } = 18;

    public Color Floor { get; set; } = "#7a081c";

    /// <summary>What it turns into where a wave runs.</summary>
    public Color Wave { get; set; } = "#ff4a38";

    /// <summary>Metres that the waves have run.</summary>
    public float Flow { get; set; }

    internal override EffectPass Pass => EffectPass.Floor;

    /// <summary>Waves are mixed into the floor's colour: it is large, and nothing there is painted twice.</summary>
    internal override void Draw(EffectBatch batch)
    {
        var at = Object.DrawnPose.Position with { Y = Height };
        for (var front = Inner - Flow % WaveEvery; front < Outer; front += WaveEvery)
        {
            Lay(front, front + Crest, Wave, Wave);
            Lay(front + Crest, front + Wake, Wave, Floor);
            Lay(front + Wake, front + WaveEvery, Floor, Floor);
        }

        void Lay(float near, float far, Color nearColour, Color farColour)
        {
            (near, far) = (Math.Max(near, Inner), Math.Min(far, Outer));
            if (near >= far)
                return;
            var (last, lastShare) = (Vector3.Zero, 0f);
            for (var i = 0; i <= Pieces; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / Pieces);
                var way = new Vector3(sin, 0, cos);
                var share = Math.Clamp(Ground.RoomAt(at + way * ((near + far) / 2)) + 0.8f, 0, 1);
                if (i > 0 && share + lastShare > 0)
                    batch.Shade(
                        EffectShape.Solid, at + last * near, at + last * far, at + way * far, at + way * near,
                        nearColour.Fade(lastShare), farColour.Fade(lastShare), farColour.Fade(share), nearColour.Fade(share), 0);
                (last, lastShare) = (way, share);
            }
        }
    }
}
