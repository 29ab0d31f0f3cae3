/*
 * Makes two creatures of the same shape that differ in name and colours, each on the first read of
 * its property. Both go through one builder, so a change of shape there reaches both. The eye is
 * drawn facing +z as thin layers set one before another, and the order of their depths decides
 * what is seen.
 */
namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Glint => field ??= Lens("Glint", new("#f5b93c", "#8a5a2c", "#ffe9a0", "#8fe0ff", "#5fe4ff"));

    public static Figure Mirror => field ??= Lens("Mirror", new("#b8bfe0", "#4a4f86", "#f2f6ff", "#c79aff", "#b46bff"));

    /// <summary>An eye of glass in a ring of metal, with shards that turn about it.</summary>
    private static Figure Lens(string name, CreatureLook look)
    {
        // The shard sits 0.2 off its mount, so turning the arm carries it round in a circle
        // instead of spinning it on the spot.
        void Shard(MeshBuilder b) => b.Paint(look.Glow, 0.9f, 0.5f).At(0.2f, 0, 0, 0, 20, -12)
            .Ridge(0.1f, (0, -0.1f), (0, 0.1f), (0, -0.32f), (0.085f, 0), (0, 0.32f), (-0.085f, 0));
        return new Figure(name) { Movements = Moves.Ghost }
            .With("body", "", 0, 0.36f, 0, b =>
            {
                b.Paint(look.Dark, 0.4f).At(0, -0.02f).Lathe(8, (0, -0.26f), (0.1f, 0), (0.15f, 0.1f), (0.07f, 0.2f));
                b.Paint(look.Main, 0.8f).At(0, 0.12f).Lathe(8, (0.11f, 0), (0.14f, 0.03f), (0.11f, 0.06f));
            }, 0.6f)
            .With("head", "body", 0, 0.64f, 0, b =>
            {
                b.Paint(look.Main, 0.9f).At().Ring(0.38f, 0.38f, 0.075f, 16, 6);
                for (var i = 0; i < 8; i++)
                {
                    // Sine goes to x and cosine to y, so i = 0 is at the top. The turn of -i * 45
                    // then points the tooth outward: i = 2 lies at +x and is turned by -90.
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
                    b.Paint(i % 2 == 0 ? look.Light : look.Dark, 0.8f).At(sin * 0.45f, cos * 0.45f, 0, 0, 0, -i * 45)
                        .Lathe(5, (0.06f, -0.02f), (0, i % 2 == 0 ? 0.19f : 0.1f));
                }
                // Grain stays set on the builder, so it is raised for the lens alone and lowered
                // again before the small discs.
                b.Grain = 0.12f;
                b.Paint(look.Accent, 1, 0.35f).At(0, 0, 0, 90).Lathe(12, (0.12f, -0.13f), (0.34f, -0.02f), (0.34f, 0.02f), (0.12f, 0.13f));
                b.Grain = 0.03f;
                // The three discs begin at z 0.12, 0.155 and 0.172, each a little before the last
                // one ends, so that no gap shows and the nearer one stays on top.
                b.Paint("#ffffff", 0.6f, 0.3f).At(0, 0, 0.12f, 90).Lathe(10, (0.165f, 0), (0.14f, 0.04f));
                b.Paint(look.Dark).At(0, 0, 0.155f, 90).Lathe(8, 0.6f, 1, (0.1f, 0), (0.09f, 0.02f));
                b.Paint(look.Glow, 0, 1).At(0, 0, 0.172f, 90).Lathe(6, 0.5f, 1, (0.05f, 0), (0.045f, 0.012f));
            })
            .With("armL", "body", 0.42f, 0.62f, 0, Shard)
            .With("armR", "body", -0.42f, 0.62f, 0, b => b.Mirrored(Shard));
    }
}
