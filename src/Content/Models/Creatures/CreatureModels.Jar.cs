/*
 * Builds a hopping clay pot with a face and a heap of spores on top. The maker takes its name and
 * main colours from the caller, while the shape and the colours of the face are fixed. Body, cap
 * and two feet are separate parts, with the others hung on the body. The property calls the maker
 * once and keeps the Figure.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>
    /// The colours are passed by position, so their order must match the constructor of
    /// CreatureLook.
    /// </summary>
    public static Figure SporeJar => field ??= Jar("Spore jar", new("#f09a5a", "#b05c3a", "#ffe0b0", "#8fd14a", "#c8ff6a"));

    /// <summary>A pot that hops, with something bubbling under its lid.</summary>
    private static Figure Jar(string name, CreatureLook look)
    {
        // The same left and right, so both legs use it without mirroring. Its sole at -0.12
        // cancels the body height of 0.12 and stands on the ground.
        void Foot(MeshBuilder b) => b.Paint(look.Dark).At(0, -0.06f, 0.04f).Box(0.17f, 0.12f, 0.24f, 0.045f, 0.85f, 0.8f);
        return new Figure(name) { Movements = Moves.Hopper }
            .With("body", "", 0, 0.12f, 0, b =>
            {
                b.Roundness = 0.2f;
                b.Paint(look.Main, 0.4f).Lathe(11, (0.2f, 0), (0.34f, 0.13f), (0.38f, 0.32f), (0.31f, 0.52f), (0.23f, 0.6f));
                b.Roundness = 0;
                // The band starts at radius 0.362, where the pot is about 0.345 wide, so it lies
                // just outside the wall.
                b.Paint(look.Light, 0.3f).At(0, 0.42f).Lathe(11, (0.362f, 0), (0.33f, 0.085f));
                b.Paint(look.Dark).At(0, 0.59f).Lathe(11, (0.225f, 0), (0.285f, 0.03f), (0.285f, 0.09f), (0.22f, 0.1f));
                // The glowing filling ends at 0.685, just under the rim at 0.69, so it looks
                // contained.
                b.Paint(look.Glow, 0.3f, 0.8f).At(0, 0.65f).Lathe(9, (0.215f, 0), (0.21f, 0.035f));
                b.Both(q =>
                {
                    q.Paint(look.Dark, 0.3f).At(0.385f, 0.42f, 0, 0, 0, -8).Ring(0.1f, 0.12f, 0.032f, 9, 5);
                    q.Paint("#fff6dc").At(0.125f, 0.3f, 0.345f, -4, 18).Ball(0.08f, 0.092f, 0.04f, 8, 4);
                    q.Paint(Dark).At(0.115f, 0.295f, 0.384f, 0, 16).Ball(0.035f, 0.052f, 0.02f, 6, 3);
                    q.Paint(look.Dark).At(0.13f, 0.41f, 0.335f, -10, 16, 20).Box(0.14f, 0.035f, 0.05f, 0.012f);
                });
                b.Paint("#5c2a26").At(0, 0.165f, 0.365f, 8).Box(0.16f, 0.055f, 0.04f, 0.02f);
                // A single tooth off the middle, so it is not drawn through Both.
                b.Paint("#fff6dc").At(-0.035f, 0.183f, 0.385f).Box(0.035f, 0.035f, 0.02f, 0.006f);
            })
            .With("cap", "body", 0, 0.68f, 0, b =>
            {
                (float X, float Z, float Size)[] puffs =
                    [(0, 0.03f, 0.17f), (0.13f, -0.06f, 0.11f), (-0.13f, -0.04f, 0.12f), (0.05f, -0.13f, 0.09f), (-0.05f, 0.14f, 0.08f)];
                // The list is walked twice because only the puffs are rounded. The spots come
                // after the reset.
                b.Roundness = 0.3f;
                foreach (var (x, z, size) in puffs)
                    b.Paint(look.Accent, 0.3f).At(x, size * 0.5f, z).Ball(size, size * 0.9f, size, 7, 4);
                b.Roundness = 0;
                // The spot is scaled with its puff to stay near the surface: for size 0.17 it lies
                // at height 0.218, and the puff ends at 1.4 * 0.17 = 0.238. It is shifted forward
                // and to one side, like a highlight.
                foreach (var (x, z, size) in puffs)
                    b.Paint(look.Glow, 0.2f, 0.6f).At(x + size * 0.2f, size * 1.28f, z + size * 0.35f, 20, 0, -12)
                        .Ball(size * 0.32f, size * 0.14f, size * 0.3f, 6, 3);
            }, 0.8f, 1.1f)
            .With("legL", "body", 0.13f, 0, 0, Foot)
            .With("legR", "body", -0.13f, 0, 0, Foot);
    }
}
