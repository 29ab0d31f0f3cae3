/*
 * Shapes what is worn on the feet, one shoe per garment, in a single Foot delegate. Heights count
 * from the ground, because Clothes.OnFoot lowers the shoe by the height of the leg's pivot. Shaft,
 * foot, sole and trim are separate shapes laid over one another, and a shape without its own Paint
 * takes the colour before it.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class Garments
{
    private static Garment Clogs => new()
    {
        Foot = (b, trim) =>
        {
            b.Paint("#e8dcc0").At(0, 0.1f).Lathe(7, (0.09f, 0), (0.098f, 0.12f));
            b.Paint("#e8b060").At(0, 0.075f, 0.03f).Box(0.23f, 0.15f, 0.34f, 0.06f, 0.86f, 0.86f);
            // Keeps the wood's paint. The toe curls up from y 0.065 to 0.2 while its radius
            // shrinks from 0.1 to 0, which closes the point.
            b.At().Tube(7, (0, 0.065f, 0.12f, 0.1f), (0, 0.075f, 0.22f, 0.075f), (0, 0.13f, 0.3f, 0.04f), (0, 0.2f, 0.33f, 0));
            b.Paint("#6a3d1c").At(0, 0.14f, -0.02f).Lathe(8, (0.1f, 0), (0.1f, 0.02f));
            trim.Band(b, "#e2413f");
            // Only sets the place, tilted to lie on the instep; the star that follows is drawn
            // there in the paint left by trim.Band.
            b.At(0, 0.15f, 0.15f, -62);
            FivePoints(b, 0.06f, 0.03f);
        },
    };

    /// <summary>
    /// The wings stand on the +x side alone, without Both, so that one foot does not get a pair on
    /// the inside as well. The three feathers rise by 0.04, turn from -58 to -18 degrees and
    /// shorten from 0.22 to 0.18.
    /// </summary>
    private static Garment Runners => new()
    {
        Foot = (b, trim) =>
        {
            b.Paint("#3f8fe0").At(0, 0.08f).Lathe(7, (0.11f, 0), (0.108f, 0.1f), (0.12f, 0.2f));
            b.At(0, 0.09f, 0.055f).Box(0.2f, 0.12f, 0.32f, 0.05f, 0.86f, 0.72f);
            b.Paint("#fff1d6").At(0, 0.025f, 0.05f).Box(0.23f, 0.06f, 0.37f, 0.025f);
            // The lace shares the sole's pale paint, so recolouring the sole changes it too.
            b.At(0, 0.135f, 0.14f, -34).Box(0.13f, 0.03f, 0.04f, 0.01f);
            trim.Band(b, Gold);
            b.At(0, 0.28f).Lathe(7, (0.135f, -0.025f), (0.14f, 0), (0.132f, 0.03f));
            // wings at the outer ankle
            for (var i = 0; i < 3; i++)
                b.Paint("#fff6e4", 0.2f, 0.15f).At(0.1f, 0.1f + i * 0.04f, -0.03f, 0, 20, -58 + i * 20)
                    .Ridge(0.035f, (0, 0), (0, 0.15f), (-0.03f, 0), (0.03f, 0), (0.045f, 0.1f), (0, 0.22f - i * 0.02f), (-0.04f, 0.1f));
        },
    };

    private static Garment IronSoles => new()
    {
        Sound = Sounds.WearMetal,
        Foot = (b, trim) =>
        {
            b.Paint("#7786a8", 0.6f).At(0, 0.07f).Lathe(8, (0.115f, 0), (0.115f, 0.1f), (0.128f, 0.24f));
            b.Paint("#b9c8e6", 0.8f).At(0, 0.1f, 0.07f).Box(0.22f, 0.14f, 0.32f, 0.06f, 0.82f, 0.66f);
            b.Paint("#454d6e", 0.3f).At(0, 0.03f, 0.05f).Box(0.26f, 0.075f, 0.4f, 0.02f);
            b.Paint("#9fb0d0", 0.7f).At(0, 0.2f).Lathe(8, (0.132f, -0.02f), (0.135f, 0.02f));
            trim.Band(b, "#b9c8e6");
            b.At(0, 0.31f).Lathe(8, (0.145f, -0.03f), (0.15f, 0.03f));
            // The stud's z of 0.135 matches the radius of the ankle ring at the same height, so it
            // sits half out of the metal.
            b.Paint(trim.Metal, 0.8f).At(0, 0.2f, 0.135f).Ball(0.028f, 0.028f, 0.02f, 6, 3);
        },
    };

    private static Garment NightShoes => new()
    {
        Foot = (b, trim) =>
        {
            b.Paint("#5a52c8").At(0, 0.06f).Lathe(7, (0.11f, 0), (0.105f, 0.1f), (0.12f, 0.2f));
            b.At(0, 0.08f, 0.05f).Box(0.2f, 0.12f, 0.3f, 0.05f, 0.86f, 0.8f);
            b.At().Tube(7, (0, 0.075f, 0.14f, 0.08f), (0, 0.08f, 0.26f, 0.055f), (0, 0.14f, 0.34f, 0.036f), (0, 0.21f, 0.31f, 0.02f));
            b.Paint("#2f2a78").At(0, 0.018f, 0.05f).Box(0.21f, 0.036f, 0.34f, 0.01f);
            // Counted before the cuff is built, so that Jagged cuts the cuff and not the shoe. Its
            // lower ring is at 0.21 and its upper at 0.3, with the given 0.23 between; its 12
            // sides are twice the 6.
            var cuff = b.Count;
            b.Paint("#8f86f0").At(0, 0.25f).Lathe(12, (0.158f, -0.04f), (0.14f, 0.05f));
            Jagged(b, cuff, 0.23f, 0.035f, 6);
            // Covers the end of the curled toe, which stops at a radius of 0.02 and not at 0. Its
            // place is set by hand close to the tube's last point.
            b.Paint("#ffe08a", 0.3f, 0.4f).At(0, 0.225f, 0.3f).Ball(0.035f, 0.035f, 0.035f, 6, 4);
        },
    };

    private static Garment QuarryBoots => new()
    {
        Sound = Sounds.WearMetal,
        Foot = (b, trim) =>
        {
            b.Paint("#b5783f").At(0, 0.06f).Lathe(8, (0.118f, 0), (0.115f, 0.1f), (0.128f, 0.24f));
            b.Paint("#9fb0d0", 0.7f).At(0, 0.1f, 0.1f).Box(0.22f, 0.13f, 0.26f, 0.055f, 0.82f, 0.7f);
            b.Paint("#4a5068").At(0, 0.03f, 0.05f).Box(0.255f, 0.07f, 0.39f, 0.015f);
            // The cuff takes the sole's colour, and the second strap below takes the first one's.
            b.At(0, 0.31f).Lathe(8, (0.145f, -0.035f), (0.15f, 0.035f));
            b.Paint("#6a4426").At(0, 0.19f).Lathe(8, (0.128f, -0.014f), (0.129f, 0.014f));
            b.At(0, 0.245f).Lathe(8, (0.131f, -0.014f), (0.133f, 0.014f));
            // Between the two straps, at y 0.19 and 0.245, and just in front of them: their radii
            // stay below the star's z of 0.135.
            b.Paint("#ffd45a", 0.8f, 0.3f).At(0, 0.215f, 0.135f);
            FivePoints(b, 0.045f, 0.03f);
        },
    };
}
