namespace Quendal.Content;

/// <summary>The rock breaks open from one end to the other. Fire shines through as the blow comes.</summary>
internal sealed class CrackedLane : LaneCover
{
    private const float Seam = 0.55f;

    private static readonly Color Glow = "#ff7a1e";

    public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        Lay(batch, EffectShape.Line, from, to, Side(from, to, width), Seam, Glow.Fade(0.55f * heat), add: 0.8f);
        Cracks.Draw(batch, from, to, full, heat, width / 2);
    }
}

/// <summary>
/// A table that is laid plate by plate. The places of all plates are seen at once. Its cloth turns red only as the blow comes: until then the signs of others
/// are seen on it.
/// </summary>
internal sealed class TableLane : LaneCover
{
    /// <summary>Metres from one plate to the next, the radius of one, and the share of the width that the cloth takes up.</summary>
    private const float PlateEvery = 1.15f, Plate = 0.4f, Cloth = 0.78f;

    private static readonly Color Linen = "#5a2048b0", Served = "#c01830b0", Glaze = "#ffe9c8";

    public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        Lay(batch, EffectShape.Solid, from, to, Side(from, to, width), Cloth, Linen.Mix(Served, heat));
        var length = Vector3.Distance(from, to);
        for (var far = PlateEvery / 2; far < length; far += PlateEvery)
        {
            var place = Vector3.Lerp(from, to, far / length);
            if (far < length * full)
                batch.Ground(EffectShape.Disc, place, Plate, Plate, Glaze);
            batch.Ground(EffectShape.Ring, place, Plate, Plate, Color.White);
        }
    }
}

/// <summary>A carpet that is rolled out.</summary>
internal sealed class CarpetLane : LaneCover
{
    /// <summary>The share of the width that it takes up, and where its hems lie.</summary>
    private const float Cloth = 0.84f, Hem = 0.66f;

    private static readonly Color Crimson = "#8c1238", Lit = "#c81838", Gold = "#ffc65a";

    public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        var (side, front) = (Side(from, to, width), Vector3.Lerp(from, to, full));
        Lay(batch, EffectShape.Solid, from, front, side, Cloth, Crimson.Mix(Lit, heat).Fade(0.85f));
        foreach (var hem in (ReadOnlySpan<float>)[-Hem, Hem])
            batch.Stroke(from + side * hem, front + side * hem, 0.12f, Gold, 0.2f);

        // the roll that is left of it
        batch.Stroke(front - side * Cloth, front + side * Cloth, 0.42f, Crimson, 0);
        batch.Stroke(front - side * Cloth, front + side * Cloth, 0.14f, Gold, 0.2f);
    }
}

/// <summary>A beam with a bright core.</summary>
internal sealed class LightLane : LaneCover
{
    private const float Core = 0.4f;

    private static readonly Color Flame = "#ffdf8a";

    public override Color? Fire => "#ffb45a";

    public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        var (side, front) = (Side(from, to, width), Vector3.Lerp(from, to, full));
        Lay(batch, EffectShape.Line, from, front, side, 1, Flame.Fade(0.25f + 0.5f * heat), add: 1);
        Lay(batch, EffectShape.Line, from, front, side, Core, Flame.Fade(0.35f + 0.65f * heat), add: 1);
    }
}

/// <summary>Rails are laid, sleeper by sleeper, and grow hot before something comes along them.</summary>
internal sealed class RailLane : LaneCover
{
    /// <summary>Metres from one sleeper to the next, how wide it and a rail are at most, and the shares of the width of the sleepers and the gauge.</summary>
    private const float SleeperEvery = 0.62f, Sleeper = 0.24f, Rail = 0.13f, Timber = 0.86f, Gauge = 0.62f;

    private static readonly Color Wood = "#3a2418e6", Iron = "#c9d4ee", Hot = "#fff0c0";

    public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        var (side, front, length, thin) = (Side(from, to, width), Vector3.Lerp(from, to, full), Vector3.Distance(from, to), Math.Min(width, 1));
        for (var far = SleeperEvery / 2; far < length * full; far += SleeperEvery)
        {
            var place = Vector3.Lerp(from, to, far / length);
            batch.Stroke(place - side * Timber, place + side * Timber, Sleeper * thin, Wood, 0);
        }

        foreach (var rail in (ReadOnlySpan<float>)[-Gauge, Gauge])
            batch.Stroke(from + side * rail, front + side * rail, Rail * thin * (1 + heat / 2), Iron.Mix(Hot, heat), 0.2f + 0.4f * heat);
    }
}

/// <summary>Webs are spun on it, one after the other: spokes, and round threads that hang between them.</summary>
internal sealed class WebLane : LaneCover
{
    private const int Spokes = 8;

    private const float Strand = 0.05f;

    /// <summary>Where the round threads meet a spoke, and how far they hang back to the middle between two.</summary>
    private static readonly float[] Threads = [0.3f, 0.62f, 0.92f];

    private const float Hangs = 0.84f;

    private static readonly Color Silk = "#f4f0ff";

    public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        var (length, radius) = (Vector3.Distance(from, to), width / 2);
        for (var far = radius; far < length && far - radius < length * full; far += width)
            Spin(Vector3.Lerp(from, to, far / length), radius * Math.Min((length * full - far + radius) / width, 1));

        void Spin(Vector3 middle, float size)
        {
            for (var i = 0; i < Spokes; i++)
            {
                var (spoke, half, next) = (At(i), At(i + 0.5f) * Hangs, At(i + 1));
                batch.Stroke(middle, middle + spoke * size, Strand * (1 + heat / 2), Silk, 0.2f);
                foreach (var thread in Threads)
                {
                    batch.Stroke(middle + spoke * (thread * size), middle + half * (thread * size), Strand, Silk, 0.1f);
                    batch.Stroke(middle + half * (thread * size), middle + next * (thread * size), Strand, Silk, 0.1f);
                }
            }
        }

        static Vector3 At(float spoke)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * spoke / Spokes);
            return new Vector3(sin, 0, cos);
        }
    }
}

/// <summary>A plate slides along the floor. It is at the far end as the blow comes.</summary>
internal sealed class PlateLane : LaneCover
{
    private const float Plate = 0.42f;

    private static readonly Color Glaze = "#ffe9c8", Rim = "#5a86c8";

    public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        var place = Vector3.Lerp(from, to, Math.Max(full - Plate / Vector3.Distance(from, to), 0));
        batch.Ground(EffectShape.Disc, place, Plate, Plate, Glaze);
        batch.Ground(EffectShape.Ring, place, Plate, Plate, Rim);
        batch.Ground(EffectShape.Ring, place, Plate / 2, Plate / 2, Rim);
    }
}

/// <summary>A wick that burns.</summary>
internal sealed class WickLane : LaneCover
{
    private const float Glow = 0.9f, Cord = 0.14f;

    private static readonly Color Wax = "#fff0cc", Flame = "#ff8a1e", Core = "#ffe07a";

    public override Color? Fire => Flame;

    public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        var (side, front) = (Side(from, to, width), Vector3.Lerp(from, to, full));
        batch.Stroke(from, to, Cord, Wax, 0);
        Lay(batch, EffectShape.Line, from, front, side, Glow, Flame, add: 0.6f);
        Lay(batch, EffectShape.Line, from, front, side, Glow / 2, Core.Fade(0.5f + 0.5f * heat), add: 0.8f);
    }
}

/// <summary>A bar of music: its notes are written one after the other, and have all been when it sounds.</summary>
internal sealed class StaveLane : LaneCover
{
    private const int Lines = 5;

    /// <summary>The share of the width that the lines take up, how thick one is, and the metres from note to note.</summary>
    private const float Sheet = 0.62f, Thin = 0.04f, NoteEvery = 0.62f;

    /// <summary>The radius of a note, and the length of its stem.</summary>
    private const float Head = 0.13f, Stem = 0.46f;

    /// <summary>On which line each note lies, from -1 to 1.</summary>
    private static readonly float[] Tune = [-0.5f, 0, 0.5f, 0.25f, -0.25f, 0.5f, 0, -0.5f];

    private static readonly Color Paper = "#4a1a80c0", Lit = "#a030d0d0", Line = "#e6c8ff", Note = "#ffe08a";

    public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        var (side, length) = (Side(from, to, width) * Sheet, Vector3.Distance(from, to));
        Lay(batch, EffectShape.Solid, from, to, side, 1.2f, Paper.Mix(Lit, heat));
        for (var i = 0; i < Lines; i++)
            if (side * (2f * i / (Lines - 1) - 1) is var line)
                batch.Stroke(from + line, to + line, Thin, Line, 0.2f);
        for (var (i, far) = (0, NoteEvery / 2); far < length * full; i++, far += NoteEvery)
        {
            var place = Vector3.Lerp(from, to, far / length) + side * Tune[i % Tune.Length];
            var up = new Vector3(Head * 0.8f, 0, 0);
            batch.Stroke(place + up, place + up + Vector3.UnitZ * Stem, 0.06f, Note, 0.3f);
            batch.Ground(EffectShape.Disc, place, Head * (1 + heat / 3), Head, Note);
        }
    }
}
