/*
 * Makes the walking oil lamp once, on first read, from four parts: a body, a cap that holds the
 * glass and the flames, and two legs. The cap and the legs hang from "body", so they follow it.
 * One local function draws either foot; the foot is symmetrical about its own middle, so it needs
 * no mirroring.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>An oil lamp on two feet. Whoever breaks its glass lets a taper out.</summary>
    public static Figure Lampglass => field ??= MakeLampglass();

    private static Figure MakeLampglass()
    {
        const string Oil = "#c4603c", Brass = "#f0b048", Glass = "#cfeaff", Flame = "#d07aff";
        // The box reaches from -0.115 to -0.005 below its mount, and the body stands at 0.12, so
        // the sole comes out just above the ground.
        void Foot(MeshBuilder b) => b.Paint(Brass, 0.8f).At(0, -0.06f, 0.05f).Box(0.17f, 0.11f, 0.26f, 0.04f, 0.85f, 0.8f);
        return new Figure("Lampglass") { Movements = Moves.Hopper }
            .With("body", "", 0, 0.12f, 0, b =>
            {
                b.Paint(Oil, 0.9f, 0.1f).Lathe(12, (0.2f, 0), (0.34f, 0.08f), (0.37f, 0.18f), (0.28f, 0.3f), (0.17f, 0.35f));
                b.Paint(Brass, 0.8f).At(0, 0.15f).Lathe(12, (0.365f, 0), (0.38f, 0.025f), (0.365f, 0.05f));
                b.Paint(Brass, 0.8f).At(0, 0.34f).Lathe(10, (0.17f, 0), (0.23f, 0.03f), (0.23f, 0.08f), (0.15f, 0.1f));

                // the wheel that turns its wick up
                b.Paint("#8a4a2c", 0.6f).At().Tube(5, (0.2f, 0.38f, 0, 0.025f), (0.33f, 0.38f, 0, 0.025f));
                // The quarter turn about y makes the wheel face along x, square to the axle that
                // ends at 0.33.
                b.Paint(Brass, 0.9f).At(0.34f, 0.38f, 0, 0, 90).Ring(0.075f, 0.075f, 0.025f, 8, 4);
                b.Both(q =>
                {
                    q.Paint("#fff6da").At(0.12f, 0.24f, 0.285f, -22, 20).Ball(0.07f, 0.075f, 0.04f, 8, 4);
                    q.Paint(Dark).At(0.11f, 0.235f, 0.318f, -22, 18).Ball(0.032f, 0.042f, 0.02f, 6, 3);
                });
                b.Paint(Dark).At(0, 0.12f, 0.36f).Box(0.13f, 0.035f, 0.03f, 0.01f);
            }, 0.9f, 1.1f)
            .With("cap", "body", 0, 0.43f, 0, b =>
            {
                // The glass is 0.24 wide at its belly, while the four flames reach 0.19 + 0.1 =
                // 0.29 from the middle, so their bulges stand outside it.
                b.Paint(Glass, 1, 0.25f).Lathe(12, (0.14f, 0), (0.24f, 0.1f), (0.24f, 0.19f), (0.13f, 0.36f), (0.12f, 0.5f));
                b.Paint(Brass, 0.8f).At(0, 0.48f).Lathe(12, (0.12f, 0), (0.15f, 0.03f), (0.12f, 0.06f));

                // who lives in it is seen from all sides
                for (var side = 0; side < 4; side++)
                    b.Group(0, 0.03f, 0, 0, side * 90, 0, 1, q =>
                        q.Paint(Flame, 0, 1).At(0, 0, 0.19f).Lathe(6, (0.03f, 0), (0.1f, 0.09f), (0.06f, 0.2f), (0, 0.33f)));
                // Begins at 0.5, where the glass ends, so this flame burns out of the chimney.
                b.Paint(Flame, 0, 1).At(0, 0.5f).Lathe(6, (0.05f, 0), (0.07f, 0.08f), (0, 0.34f));
            }, 1, 1)
            .With("legL", "body", 0.13f, 0, 0, Foot)
            .With("legR", "body", -0.13f, 0, 0, Foot);
    }
}
