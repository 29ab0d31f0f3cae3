using System.Numerics;

namespace Quendal.Engine;

/// <summary>Arrowheads that run over the floor to a place, also over whoever stands in between.</summary>
public sealed class ArrowRow : SceneEffect
{
    /// <summary>Metres from one to the next, half of its width, its length, and how fast they run, in metres a second.</summary>
    private const float Every = 1.15f, Half = 0.36f, Length = 0.6f, Speed = 3.2f;

    /// <summary>How much larger the dark one below it is.</summary>
    private const float Rim = 1.4f;

    private static readonly Color Dark = "#1d1230d0";

    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    public Color Color { get; set; } = Color.White;

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        var length = Vector3.Distance(From, To);
        if (Color.A <= 0 || length < Length)
            return;
        var ahead = (To - From) / length;
        var (side, before) = (new Vector3(ahead.Z, 0, -ahead.X) * Half, batch.Quads);
        for (var far = Clock.Time * Speed % Every; far < length; far += Every)
        {
            var middle = (From + ahead * far) with { Y = 0.05f };
            Lay(middle, Rim, Dark);
            Lay(middle, 1, Color);
        }

        batch.MoveOverBodies(before);

        void Lay(Vector3 middle, float size, Color colour)
        {
            var back = middle - ahead * (size * Length / 3);
            batch.Triangle(back - side * size, back + side * size, middle + ahead * (size * Length * 2 / 3), colour);
        }
    }
}
