/*
 * Builds a squat frog with a glowing throat on first use and keeps it for later reads. The head
 * and four legs hang on the body, and the throat belongs to the head, so it moves with it. Front
 * and hind legs have a local function each, drawn for the +x side and mirrored for the other.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A frog that has swallowed a lamp. Its throat shines, and it never walks.</summary>
    public static Figure Lampfrog => field ??= MakeLampfrog();

    private static Figure MakeLampfrog()
    {
        const string Skin = "#8fdc3c", DarkSkin = "#3f8a3a", Belly = "#f4ffc0", Lamp = "#ffd23c";
        void Front(MeshBuilder b)
        {
            b.Paint(Skin, 0.3f).At().Tube(5, (0, 0, 0, 0.06f), (0.09f, -0.1f, 0.06f, 0.05f), (0.08f, -0.2f, 0.1f, 0.04f));
            // The sole meets the ground: body 0.24, leg offset -0.01, foot centre -0.21 and half
            // its thickness 0.02 add up to 0.
            b.Paint(DarkSkin).At(0.09f, -0.21f, 0.15f).Box(0.15f, 0.04f, 0.16f, 0.015f, 0.8f, 0.8f);
        }
        void Hind(MeshBuilder b)
        {
            b.Paint(Skin, 0.3f).At(0.07f, 0.02f, 0.02f, 0, 24).Ball(0.12f, 0.14f, 0.2f, 7, 5);
            b.Paint(DarkSkin).At(0.15f, -0.17f, 0.1f, 0, 18).Box(0.17f, 0.05f, 0.32f, 0.02f, 0.8f, 0.9f);
        }
        return new Figure("Lampfrog") { Movements = Moves.Beast }
            .With("body", "", 0, 0.24f, 0, b =>
            {
                // Roundness stays set on the builder until it is changed, so it goes back to 0
                // before the warts are drawn.
                b.Roundness = 0.3f;
                b.Paint(Skin, 0.3f).At(0, 0.05f, -0.06f, -14).Ball(0.3f, 0.2f, 0.36f, 10, 6);
                b.Paint(Belly).At(0, -0.05f, 0.02f).Ball(0.26f, 0.14f, 0.3f, 9, 4);
                b.Roundness = 0;
                (float X, float Z, float Size)[] warts = [(0.12f, -0.14f, 0.075f), (-0.13f, -0.08f, 0.06f), (0.01f, -0.27f, 0.07f), (-0.06f, 0.06f, 0.05f)];
                // The height drops with distance from the middle line, and Math.Abs makes both
                // flanks fall alike. For the first wart it is 0.235 + 0.017 - 0.042 = 0.21, with a
                // roll of -13 degrees that leans it outwards. The rim starts 0.03 lower, so that
                // no gap shows under it.
                foreach (var (x, z, size) in warts)
                    b.Paint(DarkSkin).At(x, 0.235f - z * 0.12f - Math.Abs(x) * 0.35f, z, -8, 0, -x * 110)
                        .Lathe(7, (size, -0.03f), (size * 0.8f, 0.015f), (0, 0.02f));
            })
            .With("head", "body", 0, 0.08f, 0.2f, b =>
            {
                b.Roundness = 0.3f;
                b.Paint(Skin, 0.3f).At(0, 0.04f, 0.05f).Ball(0.27f, 0.14f, 0.2f, 10, 5);
                // Hangs below the jaw: it reaches down to -0.21, while the skin ball above ends at
                // -0.1. The third paint value makes it glow.
                b.Paint(Lamp, 0.2f, 0.95f).At(0, -0.07f, 0.11f).Ball(0.2f, 0.14f, 0.15f, 9, 5);
                b.Roundness = 0;
                b.Both(q =>
                {
                    q.Paint(Skin, 0.3f).At(0.15f, 0.16f, 0.04f).Ball(0.1f, 0.1f, 0.1f, 8, 5);
                    q.Paint("#fff6d0", 0.5f, 0.4f).At(0.165f, 0.185f, 0.1f, -30, 16).Ball(0.075f, 0.08f, 0.045f, 8, 4);
                    q.Paint(Dark, 0.8f).At(0.165f, 0.2f, 0.14f, -30, 12).Box(0.07f, 0.035f, 0.02f, 0.01f);
                });
                // One stroke from cheek to cheek, lowest in the middle. It crosses the middle
                // line, so it stays outside Both.
                b.Paint(DarkSkin).At().Tube(4, (-0.23f, 0.03f, 0.12f, 0.014f), (0, 0.005f, 0.255f, 0.016f), (0.23f, 0.03f, 0.12f, 0.014f));
            })
            .With("legL0", "body", 0.2f, -0.01f, 0.12f, Front).With("legR0", "body", -0.2f, -0.01f, 0.12f, b => b.Mirrored(Front))
            .With("legL1", "body", 0.21f, 0, -0.2f, Hind).With("legR1", "body", -0.21f, 0, -0.2f, b => b.Mirrored(Hind));
    }
}
