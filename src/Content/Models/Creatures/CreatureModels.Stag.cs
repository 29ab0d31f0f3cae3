/*
 * Builds the lantern stag on first read and shares it afterwards. The Figure is chained from a
 * body, a head that carries the antlers and their lamps, and four legs, with the body as parent of
 * the rest. The local Leg serves all four unmirrored, because its shapes are centred on x = 0.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A pale stag, in whose antlers the lamps of the wood hang.</summary>
    public static Figure LanternStag => field ??= MakeLanternStag();

    private static Figure MakeLanternStag()
    {
        const string Coat = "#f2e2cc", DarkCoat = "#a9715c", Antler = "#c98a4a", Moss = "#b07cf0", Lamp = "#ffd23c";
        void Leg(MeshBuilder b)
        {
            b.Paint(Coat).At(0, -0.16f).Lathe(6, (0.055f, 0), (0.1f, 0.2f));
            b.Paint(DarkCoat).At(0, -0.34f).Lathe(6, (0.045f, 0), (0.055f, 0.19f));
            b.Paint(Dark).At(0, -0.41f, 0.02f).Box(0.12f, 0.09f, 0.15f, 0.025f, 0.8f, 0.8f);
        }
        return new Figure("Lantern stag") { Movements = Moves.Beast }
            .With("body", "", 0, 0.66f, 0, b =>
            {
                b.Roundness = 0.25f;
                b.Paint(Coat).At(0, 0.04f, 0.12f).Ball(0.27f, 0.3f, 0.3f, 9, 6);
                b.At(0, 0.02f, -0.24f).Ball(0.25f, 0.26f, 0.34f, 9, 6);
                b.Roundness = 0;
                // a saddle of violet moss: the wood grows on whoever stands still in it
                b.Paint(Moss).At(0, 0.17f, -0.14f, -4).Ball(0.2f, 0.14f, 0.34f, 8, 4);
                // The blossoms sit at y 0.3, just under the moss's highest point of 0.17 + 0.14 =
                // 0.31, so they are half sunk into it.
                foreach (var (x, z) in ((float, float)[])[(0.08f, -0.02f), (-0.1f, -0.16f), (0.06f, -0.32f)])
                    b.Paint("#e4c8ff", 0, 0.4f).At(x, 0.3f, z).Ball(0.045f, 0.04f, 0.045f, 6, 4);
                // A turn of -118 degrees swings the tail from upright past level, so it hangs
                // backwards and down.
                b.Paint(Coat).At(0, 0.12f, -0.52f, -118).Ridge(0.08f, (0, 0), (0, 0.1f), (-0.07f, 0), (0.07f, 0), (0, 0.2f));
            })
            .With("head", "body", 0, 0.2f, 0.32f, b =>
            {
                // The neck is thickest at its lower end, which lies below and behind the head's
                // pivot, inside the chest. That hides the seam when the head turns.
                b.Paint(Coat).At().Tube(7, (0, -0.08f, -0.06f, 0.17f), (0, 0.14f, 0.1f, 0.13f), (0, 0.24f, 0.14f, 0.11f));
                b.Paint(Coat).At(0, 0.26f, 0.22f, 14).Box(0.24f, 0.22f, 0.3f, 0.06f, 0.85f, 0.85f);
                b.Paint(DarkCoat).At(0, 0.19f, 0.42f, 14).Box(0.17f, 0.15f, 0.18f, 0.05f, 0.85f, 0.85f);
                b.Both(q =>
                {
                    q.Paint(Lamp, 0, 1).At(0.12f, 0.29f, 0.29f, 10, 34, -12).Box(0.08f, 0.06f, 0.03f, 0.01f);
                    q.Paint(DarkCoat).At(0.15f, 0.34f, 0.12f, -10, 0, -62).Ridge(0.05f, (0, 0), (0, 0.1f), (-0.06f, 0), (0.06f, 0), (0, 0.22f));
                    // The last number of each point is the thickness, and 0 ends the antler in a
                    // tip. The tines that follow keep this colour and start on or beside this
                    // beam, for example at (0.24, 0.5, 0.06), so bending the beam means moving
                    // their first points too.
                    q.Paint(Antler, 0.2f).At().Tube(5, (0.07f, 0.36f, 0.14f, 0.045f), (0.24f, 0.5f, 0.06f, 0.04f), (0.46f, 0.58f, 0.06f, 0.034f),
                        (0.56f, 0.76f, 0.1f, 0));
                    q.At().Tube(4, (0.24f, 0.5f, 0.06f, 0.032f), (0.28f, 0.72f, 0.04f, 0));
                    q.At().Tube(4, (0.3f, 0.53f, 0.06f, 0.03f), (0.38f, 0.58f, 0.26f, 0.024f), (0.36f, 0.7f, 0.36f, 0));
                    q.At().Tube(4, (0.46f, 0.58f, 0.06f, 0.026f), (0.58f, 0.56f, -0.1f, 0));
                    // Two lamps a side make four in all. Each hangs below a branch: the first
                    // flame reaches up to 0.42 + 0.09 * 1.4 = 0.546, under the antler at about
                    // 0.57.
                    foreach (var (x, y, z, size) in ((float, float, float, float)[])[(0.56f, 0.42f, 0.06f, 1.4f), (0.38f, 0.44f, 0.28f, 1.1f)])
                    {
                        // The cap is enlarged through the scale in At and the flame through its
                        // radii. Its height above the flame is also multiplied by size, so the two
                        // stay joined at any size.
                        q.Paint(DarkWood).At(x, y + 0.07f * size, z, 0, 0, 0, size).Lathe(6, (0.085f, 0), (0.02f, 0.05f));
                        q.Paint(Lamp, 0, 1).At(x, y, z).Ball(0.08f * size, 0.09f * size, 0.08f * size, 7, 5);
                    }
                });
            })
            .With("legL0", "body", 0.16f, -0.16f, 0.2f, Leg).With("legR0", "body", -0.16f, -0.16f, 0.2f, Leg)
            .With("legL1", "body", 0.15f, -0.16f, -0.38f, Leg).With("legR1", "body", -0.15f, -0.16f, -0.38f, Leg);
    }
}
