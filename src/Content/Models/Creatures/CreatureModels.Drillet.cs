/*
 * Builds a four-legged beast with a drill for a head and keeps it: the first read of the property
 * runs the maker, and later reads return the same Figure. The maker hangs head and legs on the
 * body, each with an offset and a callback that draws it around its own origin. One local function
 * draws the legs, mirrored on the right.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>One of Mother Drill's many children.</summary>
    public static Figure Drillet => field ??= MakeDrillet();

    private static Figure MakeDrillet()
    {
        const string Brass = "#f0a83a", Plate = "#8a94b4";
        void Leg(MeshBuilder b)
        {
            b.Paint(Plate, 0.6f).At().Tube(5, (0, 0, 0, 0.05f), (0.1f, 0.03f, 0, 0.045f), (0.15f, -0.13f, 0, 0.035f));
            b.Paint(Iron, 0.5f).At(0.15f, -0.16f, 0.02f).Box(0.11f, 0.07f, 0.15f, 0.02f, 0.8f, 0.8f);
        }
        return new Figure("Drillet") { Movements = Moves.Beast }
            .With("body", "", 0, 0.25f, 0, b =>
            {
                // The 90 degree pitch lays the upright lathe along z, so its 0.42 of height runs
                // from z -0.3 to 0.12, just where the head is attached.
                b.Group(0, 0.03f, -0.3f, 90, 0, 0, 1, q =>
                {
                    q.Paint(Brass, 0.7f).Lathe(10, (0.13f, 0), (0.24f, 0.06f), (0.26f, 0.22f), (0.22f, 0.42f));
                    q.Paint("#a8602c", 0.6f).At(0, 0.2f).Lathe(10, (0.262f, 0), (0.272f, 0.03f), (0.262f, 0.06f));
                });
                b.Paint(Plate, 0.6f).At(0, 0.25f, -0.16f, -16).Lathe(7, (0.05f, 0), (0.045f, 0.17f), (0.07f, 0.18f), (0.07f, 0.23f));
                // Sits on the mouth of the leaning pipe: 0.23 along 16 degrees ends near y 0.25 +
                // 0.22 = 0.47 and z -0.16 - 0.06 = -0.22. Move both together.
                b.Paint("#ff8a2c", 0, 1).At(0, 0.47f, -0.225f, -16).Lathe(6, (0.05f, 0), (0.03f, 0.02f));
                b.Both(q =>
                {
                    q.Paint("#ffe14a", 0, 0.9f).At(0.1f, 0.2f, 0.08f, -50, 14).Ball(0.06f, 0.065f, 0.03f, 7, 4);
                    q.Paint(Dark).At(0.095f, 0.222f, 0.1f, -50, 14).Ball(0.024f, 0.034f, 0.014f, 5, 3);
                });
            })
            .With("head", "body", 0, 0.02f, 0.12f, b => b.Group(0, 0, 0, 90, 0, 0, 1, q =>
            {
                q.Paint("#dbe6f7", 1).Lathe(8, (0.2f, 0), (0.12f, 0.17f), (0, 0.4f));
                for (var i = 0; i < 9; i++)
                {
                    // 0.9 radians is about 51.6 degrees, the yaw used below, so a plate turns as
                    // far as it travels round the cone.
                    var (sin, cos) = MathF.SinCos(i * 0.9f);
                    // The radius shrinks with the cone: plate 8 has radius 0.04 at height 0.326,
                    // close to the surface there.
                    var (radius, size) = (0.2f * (1 - i / 10f), 1 - i * 0.07f);
                    q.Paint(i % 2 == 0 ? "#ffffff" : Plate, 0.9f).At(sin * radius, 0.03f + i * 0.037f, cos * radius, 0, i * 51.6f)
                        .Box(0.12f * size, 0.04f, 0.05f * size, 0.01f);
                }
            }))
            .With("legL0", "body", 0.18f, -0.04f, 0.04f, Leg).With("legR0", "body", -0.18f, -0.04f, 0.04f, b => b.Mirrored(Leg))
            .With("legL1", "body", 0.18f, -0.04f, -0.2f, Leg).With("legR1", "body", -0.18f, -0.04f, -0.2f, b => b.Mirrored(Leg));
    }
}
