using System.Collections;
using System.Numerics;

namespace Quendal.Engine;

/// <summary>A ring of light that runs outwards from its object, over the floor only.</summary>
public sealed class GroundWave : SceneEffect
{
    private const float Height = 0.05f, Wake = 1.7f, Crest = 0.14f, PiecesPerMetre = 9;

    private float _strength = 1;

    /// <summary>0 draws nothing.</summary>
    public float Radius { get; set; }

    public Color Color { get; set; } = "#ffc46a";

    /// <summary>Runs out so many metres at that speed, and fades over the last of them.</summary>
    /// <param name="passes">Called in each frame on the way.</param>
    public IEnumerator Spread(float reach, float speed, float fading, Action? passes = null)
    {
        for (Radius = 0.5f; Radius < reach; Radius += speed * Clock.Delta)
        {
            _strength = Math.Min(1, (reach - Radius) / fading);
            passes?.Invoke();
            yield return null;
        }

        Radius = 0;
    }

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        if (Radius <= 0)
            return;
        var at = Object.DrawnPose.Position with { Y = Height };
        var pieces = 16 + (int)(Radius * PiecesPerMetre);
        var (last, lastColour) = (Vector3.Zero, Color.Clear);
        for (var i = 0; i <= pieces; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / pieces);
            var way = new Vector3(sin, 0, cos);
            var colour = Color.Fade(_strength * Math.Clamp(Ground.RoomAt(at + way * Radius) + 0.5f, 0, 1));
            if (i > 0 && colour.A + lastColour.A > 0)
            {
                Piece(EffectShape.Blade, Math.Max(0, Radius - Wake), Radius, 0.4f);
                Piece(EffectShape.Line, Radius - Crest, Radius + Crest, 1);
            }
            (last, lastColour) = (way, colour);

            void Piece(EffectShape shape, float inner, float outer, float strength) => batch.Quad(
                shape, at + last * outer, at + last * inner, at + way * inner, at + way * outer, lastColour.Fade(strength), colour.Fade(strength), 0.9f);
        }
    }
}
