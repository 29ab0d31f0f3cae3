using System.Numerics;

namespace Quendal.Engine;

/// <summary>Arrowheads that run over the floor to a place, also over whoever stands in between.</summary>
public sealed class ArrowRow : SceneEffect
{
    /// <summary>Metres from one to the next, and how fast they run, in metres a second.</summary>
    private const float Every = 1.15f, Speed = 3.2f;

    /// <summary>Of an arrowhead, in metres: how far its arms reach to each side, how thick they are, and how much the dark one below stands out.</summary>
    private const float Arm = 0.44f, Thick = 0.3f, Hem = 0.07f;

    private static readonly Color Dark = "#1d1230d0";

    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    public Color Color { get; set; } = Color.White;

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        var length = Vector3.Distance(From, To);
        if (Color.A <= 0 || length < Arm + Thick)
            return;
        var ahead = (To - From) / length;
        var before = batch.Quads;
        for (var far = Clock.Time * Speed % Every; far < length; far += Every)
            DrawHead(batch, (From + ahead * far) with { Y = 0.05f }, ahead, Color);
        batch.MoveOverBodies(before);
    }

    /// <summary>Two arms that meet at its tip: a triangle on the floor would point to three sides.</summary>
    private static void DrawHead(EffectBatch batch, Vector3 middle, Vector3 ahead, Color colour)
    {
        var (tip, side) = (middle + ahead * (Arm + Thick) / 2, new Vector3(ahead.Z, 0, -ahead.X));
        Lay(tip + 2 * Hem * ahead, Arm + Hem, Thick + 4 * Hem, Dark.Fade(colour.A));
        Lay(tip, Arm, Thick, colour);

        void Lay(Vector3 tip, float arm, float thick, Color colour)
        {
            foreach (var aside in (ReadOnlySpan<Vector3>)[-side, side])
            {
                var end = tip + (aside - ahead) * arm;
                batch.Quad(EffectShape.Solid, tip, end, end - ahead * thick, tip - ahead * thick, colour, colour, 0);
            }
        }
    }
}
