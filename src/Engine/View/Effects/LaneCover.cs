using System.Numerics;

namespace Quendal.Engine;

/// <summary>What lies on the floor within a lane, so that everybody sees whose blow it warns of. It grows as the lane fills.</summary>
internal static class LaneCover
{
    /// <summary>Metres from one plate to the next, and the radius of one.</summary>
    private const float PlateEvery = 1.15f, Plate = 0.4f;

    /// <summary>The shares of the width that a cloth and a carpet take up, and where the hems of the carpet lie.</summary>
    private const float Cloth = 0.78f, Carpet = 0.84f, Hem = 0.66f;

    /// <summary>Metres from one sleeper to the next, how wide it and a rail are at most, and the shares of the width of the sleepers and the gauge.</summary>
    private const float SleeperEvery = 0.62f, Sleeper = 0.24f, Rail = 0.13f, Timber = 0.86f, Gauge = 0.62f;

    private static readonly Color Wood = "#3a2418", Iron = "#c9d4ee", Hot = "#fff0c0";

    private static readonly Color Linen = "#f2ead8", Glaze = "#7fb4e8", Crimson = "#8c1238", Lit = "#c81838", Gold = "#ffc65a", Flame = "#ffdf8a";

    /// <param name="full">The share of the warning that is over.</param>
    public static void Draw(EffectBatch batch, LaneLook look, Vector3 from, Vector3 to, float width, float full, float heat)
    {
        var length = Vector3.Distance(from, to);
        var way = (to - from) / length;
        var side = new Vector3(way.Z, 0, -way.X) * width / 2;
        var front = from + way * (length * full);
        switch (look)
        {
            case LaneLook.Cracks:
                Cracks.Draw(batch, from, to, full, heat, width / 2);
                break;
            case LaneLook.Table:
                Lay(to, Cloth, Linen.Fade(0.5f));
                for (var far = PlateEvery / 2; far < length * full; far += PlateEvery)
                {
                    batch.Ground(EffectShape.Disc, from + way * far, Plate, Plate, Glaze);
                    batch.Ground(EffectShape.Ring, from + way * far, Plate, Plate, Color.White);
                }
                break;
            case LaneLook.Carpet:
                Lay(front, Carpet, Mix.Between(Crimson, Lit, heat).Fade(0.85f));
                foreach (var hem in (ReadOnlySpan<float>)[-Hem, Hem])
                    batch.Stroke(from + side * hem, front + side * hem, 0.12f, Gold, 0.2f);

                // the roll that is left of it
                batch.Stroke(front - side * Carpet, front + side * Carpet, 0.42f, Crimson, 0);
                batch.Stroke(front - side * Carpet, front + side * Carpet, 0.14f, Gold, 0.2f);
                break;
            case LaneLook.Light:
                Shine(1, 0.25f + 0.5f * heat);
                Shine(0.4f, 0.35f + 0.65f * heat);
                break;
            case LaneLook.Rails:
                var thin = Math.Min(width, 1);
                for (var far = SleeperEvery / 2; far < length * full; far += SleeperEvery)
                    batch.Stroke(from + way * far - side * Timber, from + way * far + side * Timber, Sleeper * thin, Wood.Fade(0.9f), 0);
                foreach (var rail in (ReadOnlySpan<float>)[-Gauge, Gauge])
                    batch.Stroke(from + side * rail, front + side * rail, Rail * thin * (1 + heat / 2), Mix.Between(Iron, Hot, heat), 0.2f + 0.4f * heat);
                break;
        }

        void Lay(Vector3 until, float share, Color colour) =>
            batch.Quad(EffectShape.Solid, from - side * share, from + side * share, until + side * share, until - side * share, colour, colour, 0);

        void Shine(float share, float strength) => batch.Quad(
            EffectShape.Line, from - side * share, from + side * share, front + side * share, front - side * share, Flame.Fade(strength),
            Flame.Fade(strength), 1);
    }
}
