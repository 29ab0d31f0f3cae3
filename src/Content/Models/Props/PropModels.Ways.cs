/*
 * Builds what marks a way on or bars it: the door and its light, the boards and fallen stones
 * before a door, and the ore cart. Figures are made on first read and kept. LoadedCart is shared
 * with RunawayCart, which passes another rim colour and adds its own lamps, so a change to the
 * cart's shape shows in both.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class PropModels
{
    /// <summary>The light behind an open door, shown by a material whose "_AnimationPosition" grows from 0 to 1.</summary>
    public static Figure DoorGlow => field ??= Figure.Solid("Door glow", b =>
    {
        b.Grain = 0;
        // A sheet 1.6 wide that hangs from 2.5 at v 0 down to the floor at v 1. Its ten steps
        // along v give the colours below points to change at.
        b.Paint("#ffffff", 0, 0.8f).Cloth(1, 10, (u, v) => new Vector3((u - 0.5f) * 1.6f, 2.5f * (1 - v), -0.3f));
        Vector3 low = Color.Hex("#ffd27a").Rgb, middle = Color.Hex("#e0702c").Rgb, high = Color.Hex("#5a1c34").Rgb;
        // Two blends that meet in the middle colour at height 1. The upper one divides by 1.5, the
        // rest of the height, and so ends exactly at the top, 2.5.
        b.Recolour((at, _) => at.Y < 1 ? Vector3.Lerp(low, middle, at.Y) : Vector3.Lerp(middle, high, (at.Y - 1) / 1.5f));
    }, 1, 1);

    /// <summary>A door in the rock that is thrown open from within: two posts, a beam, and the glow of the sidings behind.</summary>
    public static Figure MineDoor => field ??= Figure.Solid("Mine door", b =>
    {
        b.Paint("#140e1c").At(0, 1.3f, -0.3f).Box(2.3f, 2.6f, 0.1f, 0);
        b.Paint("#ff9a3c", 0, 0.8f).At(0, 0.6f, -0.22f).Box(1.7f, 1.2f, 0.04f, 0);
        b.Both(side => side.Paint("#a8642c").At(1.25f, 1.35f, 0, 0, 0, 4).Box(0.3f, 2.7f, 0.36f, 0.04f));
        b.Paint("#c07a38").At(0, 2.75f).Box(3.2f, 0.36f, 0.44f, 0.05f);
        b.Both(wing => wing.Paint("#8a5028").At(1.75f, 1.2f, 0.5f, 0, 62).Box(1.1f, 2.2f, 0.12f, 0.03f));
    });

    /// <summary>Nailed across a door.</summary>
    public static Figure Planks => field ??= Figure.Solid("Planks", b =>
    {
        (float Y, float Tilt)[] planks = [(0.35f, -5), (0.95f, 24), (0.95f, -26), (1.6f, 6)];
        // Depths of 0, 0.08, 0.16 and 0 set the two crossed planks, both at height 0.95, one
        // before the other, so their faces do not coincide.
        for (var i = 0; i < planks.Length; i++)
        {
            b.Group(0, planks[i].Y, i % 3 * 0.08f, 0, 0, planks[i].Tilt, 1, plank =>
            {
                plank.Paint(i % 2 == 0 ? "#c8b090" : "#a89070").At().Box(2.6f, 0.32f, 0.12f, 0.03f);
                plank.Both(end => end.Paint(Dark, 0.5f).At(1.08f, 0, 0.06f).Ball(0.06f, 0.06f, 0.04f, 5, 2));
            });
        }
    });

    /// <summary>Stones and a beam that have come down before a door.</summary>
    public static Figure Rubble => field ??= Figure.Solid("Rubble", b =>
    {
        (float X, float Y, float Size)[] stones = [(-0.8f, 0.35f, 0.85f), (0, 0.4f, 0.95f), (0.85f, 0.3f, 0.8f), (-0.4f, 1.05f, 0.75f), (0.45f, 1, 0.7f)];
        // Stones at height 1 or more count as the upper row: they are paler, and as z shrinks with
        // height they lie farther back, like a heap.
        foreach (var (x, y, size) in stones)
            b.Paint(y < 1 ? Stone : PaleStone).At(x, y, 0.25f - y * 0.25f, x * 20, x * 50, y * 25).Box(size, size * 0.85f, size, 0.12f);
        b.Paint("#c8b090").At(0, 1.15f, 0.45f, 0, 0, 28).Box(2.7f, 0.24f, 0.2f, 0.03f);
    });

    public static Figure Cart => field ??= Figure.Solid("Cart", b => LoadedCart(b, Iron));

    /// <summary>
    /// Wheels of radius 0.13 at height 0.13 put the floor at 0. The rim is a colour in hex. Grain
    /// is left at 0.13 afterwards, so whatever a caller adds to the same builder starts with that.
    /// </summary>
    private static void LoadedCart(MeshBuilder b, string rim)
    {
        b.Both(q =>
        {
            q.Paint(Iron, 0.6f).At(0.36f, 0.13f, 0.26f, 0, 0, 90).Lathe(9, (0.13f, -0.03f), (0.13f, 0.03f));
            q.At(0.36f, 0.13f, -0.26f, 0, 0, 90).Lathe(9, (0.13f, -0.03f), (0.13f, 0.03f));
        });
        b.Paint("#6a5a58").At(0, 0.42f).Box(0.72f, 0.44f, 0.95f, 0.03f, 1.16f, 1.12f);
        b.Paint(rim, 0.6f).At(0, 0.645f).Box(0.88f, 0.05f, 1.1f, 0.015f);
        // Its top, at 0.68, is 0.01 above the rim's, and the lumps are centred on that height, so
        // they look half buried.
        b.Paint(Dark).At(0, 0.655f).Box(0.76f, 0.05f, 0.98f, 0);
        b.Grain = 0.13f;
        (float X, float Z, float Size)[] lumps = [(-0.18f, 0.25f, 0.2f), (0.17f, 0.2f, 0.22f), (0, -0.08f, 0.25f), (-0.2f, -0.3f, 0.19f), (0.2f, -0.28f, 0.2f)];
        foreach (var (x, z, size) in lumps)
            b.Paint("#83789a").At(x, 0.68f, z, x * 60, z * 300).Box(size * 1.3f, size, size * 1.3f, 0.04f, 0.8f, 0.8f);
        b.Paint("#ffab2e", 0.9f, 0.35f).At(0.05f, 0.76f, 0.05f, 14, 0, -18).Lathe(5, (0.06f, 0), (0.075f, 0.1f), (0, 0.24f));
        b.At(-0.14f, 0.74f, 0.26f, 24, 0, 22).Lathe(5, (0.05f, 0), (0.06f, 0.08f), (0, 0.18f));
    }
}
