/*
 * Makes the crane, the ferry, the salt queen and the church gable as Landmarks for a given x and
 * z. Each method passes a lambda to a figure that is built once, on first use, and an About that
 * makes new light or moving parts whenever it is run. Within a figure the builder keeps its last
 * paint and place, so the order of the calls matters.
 */
using static Quendal.Content.LandmarkAir;

namespace Quendal.Content;

/// <summary>What stands where the miners worked in the open, on the water, in the salt and in their church.</summary>
internal static class HewnLandmarks
{
    private const string Timber = "#7e583c", Planks = "#94683f", Stone = "#a89c80", Salt = "#d4d0e0", Rope = "#c9ae7c";

    private const float Clearing = 2.4f;

    private static readonly Color Sun = "#ffe0a8", Teal = "#60e8e0", Rose = "#ffb0c8", Glass = "#ffcf70";

    /// <summary>The last block still hangs on it, and turns in the wind.</summary>
    public static Landmark Crane(float x, float z) => new(() => TreadCrane, new Vector2(x, z), 180, Clearing, Sun)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(-1.9f, 1.6f, -0.2f),
            Children = { new SceneObject { Components = { new Model(Block), new Spin { Speed = new Vector3(0, 16, 0) } } } },
        },
    };

    /// <summary>Low, so that one sees who stands behind it.</summary>
    public static Landmark Ferry(float x, float z) => new(() => FerryBoat, new Vector2(x, z), 90, Clearing, Teal) { About = () => Shine(1.5f, Sun, 2.2f) };

    /// <summary>She has grown since they first drew her on the wall.</summary>
    public static Landmark Queen(float x, float z) => new(() => SaltQueen, new Vector2(x, z), 180, Clearing, Rose) { About = () => Shine(3.4f, Rose, 3.4f) };

    /// <summary>All that stands of the church's front, with its round window.</summary>
    public static Landmark Gable(float x, float z) => new(() => ChurchGable, new Vector2(x, z), 180, Clearing, Glass) { About = () => Shine(2.9f, Glass, 4) };

    /// <summary>
    /// The boom's tip, the rope's end and the position of the hanging block in Crane share x -1.9.
    /// Whoever moves the boom has to move all three.
    /// </summary>
    private static Figure TreadCrane => field ??= Figure.Solid("Tread crane", b =>
    {
        b.Paint(Stone).At(0, 0.1f).Box(2.4f, 0.7f, 1.8f, 0.08f, 0.9f, 0.9f);
        b.Paint(Timber).At(0, 0.3f).Lathe(6, (0.24f, 0), (0.18f, 3.4f)).At().Tube(5, (1.5f, 2.2f, 0, 0.12f), (0, 3.3f, 0, 0.16f), (-1.9f, 4.1f, 0, 0.1f));
        // Neither Paint nor At is called here: the strut takes timber and the origin from the line
        // above, and meets the boom near its height at x -1.2.
        b.Tube(4, (0, 1.6f, 0, 0.1f), (-1.2f, 3.8f, 0, 0.08f));
        b.Paint(Planks).At(0.9f, 1.3f, 0).Ring(1, 1, 0.12f, 16, 4).At(0.9f, 1.3f, 0.5f).Ring(1, 1, 0.12f, 16, 4);
        // A bar runs right through the hub, so four of them at 45 degrees look like eight spokes.
        // Their depth of 0.5 joins the two rims at z 0 and 0.5.
        for (var spoke = 0; spoke < 4; spoke++)
            b.At(0.9f, 1.3f, 0.25f, 0, 0, spoke * 45).Box(0.1f, 1.9f, 0.5f, 0);
        // The rope leaves the top of the wheel, 1.3 + 1 = 2.3, runs over the boom's tip and ends
        // at 2.1, just above the block.
        b.Paint(Rope).At().Tube(3, (0.9f, 2.3f, 0.2f, 0.04f), (-1.9f, 4.1f, 0, 0.04f), (-1.9f, 2.1f, 0, 0.04f));
    });

    private static Figure Block => field ??= Figure.Solid("Hanging block", b =>
    {
        b.Paint(Stone).Box(1.1f, 0.8f, 0.8f, 0.06f);
        // The rope is 0.04 larger than the stone in height and depth, so it stands out on those
        // faces instead of flickering within them.
        b.Paint(Rope).Box(0.1f, 0.84f, 0.84f, 0);
    });

    private static Figure FerryBoat => field ??= Figure.Solid("Ferry", b =>
    {
        // The factors 0.55 and 1.25 stretch the round profile into a hull along z. The profile
        // turns back inwards after the rim at 0.72, which leaves a deck sunk inside.
        b.Paint(Planks).At(0, -0.5f).Lathe(10, 0.55f, 1.25f, (1.4f, 0), (1.85f, 0.7f), (1.7f, 0.72f), (1.5f, 0.4f), (0, 0.36f));
        foreach (var z in (float[])[-1, 0, 1])
            b.Paint(Timber).At(0, 0.08f, z).Box(1.7f, 0.1f, 0.36f, 0.02f);
        b.Paint(Timber).At(0, 0, 1.9f).Lathe(6, (0.08f, 0), (0.07f, 1.4f));
        b.Paint("#ffd080", 0, 1).At(0, 1.2f, 1.75f).Lathe(7, (0.12f, 0), (0.2f, 0.16f), (0.12f, 0.34f));
        b.Paint(Timber).At().Tube(4, (-1.4f, 0.4f, -1.2f, 0.05f), (1.5f, 0.3f, 0.3f, 0.05f));
    });

    private static Figure SaltQueen => field ??= Figure.Solid("Salt queen", b =>
    {
        b.Paint("#9c94b4").At(0, -0.1f).Box(2.2f, 0.6f, 2, 0.1f, 0.8f, 0.8f);
        b.Paint(Salt, 0.4f).At(0, 0.3f).Lathe(9, 1, 0.85f, (1.05f, 0), (0.8f, 0.8f), (0.42f, 1.7f), (0.6f, 2.3f), (0.2f, 2.6f));
        // The head keeps the salt paint of the body.
        b.At(0, 3.05f).Ball(0.38f, 0.44f, 0.38f, 8, 6);
        // Both draws the arm on either side, so only one is written. It ends at x 0.2, and the
        // hands nearly meet before the light at the end of this figure.
        b.Both(side => side.At().Tube(6, (0.55f, 2.3f, 0, 0.18f), (0.85f, 1.7f, 0.35f, 0.15f), (0.2f, 1.5f, 0.75f, 0.12f)));
        // 360f keeps the division in floating point; with whole numbers the angles would be cut
        // off, 51 in place of 51.43.
        for (var point = 0; point < 7; point++)
            b.Paint("#ffc0d4", 0.5f, 0.6f).At(0, 3.3f, 0, 0, point * 360f / 7).Group(0.3f, 0, 0, 0, 0, -16, 1, ray => ray.Lathe(5, (0.1f, 0), (0, 0.75f)));
        b.At(0, 1.6f, 0.85f).Lathe(6, (0, -0.25f), (0.22f, 0), (0, 0.3f));
    });

    private static Figure ChurchGable => field ??= Figure.Solid("Church gable", b =>
    {
        const string wall = "#847470";
        b.Paint(wall).At(0, 0.6f, -0.1f).Box(4, 1.6f, 0.7f, 0.06f);
        b.Both(side => side.Paint(wall).At(1.65f, 2.2f, -0.1f).Box(0.8f, 2.4f, 0.7f, 0.06f).At(1, 4.2f, -0.1f, 0, 0, 38).Box(2.3f, 0.6f, 0.8f, 0.06f));
        b.Paint(wall).At(0, 2.7f, 0).Ring(1.2f, 1.2f, 0.24f, 16, 5);
        // The radius of 1.1 reaches under the stone ring, so the edge of the glass stays hidden.
        b.Paint("#ffc860", 0, 0.9f).At(0, 2.7f, -0.05f, 90).Lathe(16, (1.1f, 0), (0, 0.02f));
        for (var bar = 0; bar < 4; bar++)
            b.Paint("#5c4c50").At(0, 2.7f, 0.06f, 0, 0, bar * 45).Box(0.1f, 2.2f, 0.12f, 0);
        // Covers the crossing of the four bars, and so has to be drawn further forward than the
        // glass.
        b.Paint("#e86848", 0, 0.8f).At(0, 2.7f, 0.1f, 90).Lathe(10, (0.36f, 0), (0, 0.06f));
    });
}
