/*
 * Builds the landmarks of the mines: a winding frame, a swinging bell, a giant pick and a stone
 * figure. Each public method pairs a still figure with an About callback that makes the moving or
 * shining objects around it. The figure is passed as a lambda, so its mesh is not built before the
 * landmark asks for it; the first read of such a property builds it, and later reads return the
 * same one. Parts that move, such as the wheel and the bell, are figures of their own, so their
 * places in the scene must agree with the still frame.
 */
using static Quendal.Content.LandmarkAir;
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What the miners built beside their yards, and what they are proud of.</summary>
internal static class MineLandmarks
{
    private const string Timber = "#7e583c", Planks = "#94683f", Stone = "#585868", Brass = "#b08a44";

    private const float Clearing = 2.7f, ShaftClearing = 4;

    private static readonly Color Warm = "#ffb456";

    /// <summary>Over a shaft, out of which it lifts a tub with a lamp. So deep down it hides nobody.</summary>
    public static Landmark HeadFrame(float x, float z) => new(() => Frame, new Vector2(x, z), 180, ShaftClearing, Warm) { Depth = 2, About = Winding };

    /// <summary>It still rings for whoever comes to work.</summary>
    public static Landmark Bell(float x, float z) => new(() => BellFrame, new Vector2(x, z), 180, Clearing, Warm)
    {
        About = () => new SceneObject
        {
            Children = { Shine(2.9f, Warm, 3), Sounding.Build(ShiftBell, new Vector3(0, 3.9f, 0), Sounds.ShiftBell, swing: 24, rate: 0.9f) },
        },
    };

    /// <summary>As large as the first miner is said to have been. Nobody has pulled it out yet.</summary>
    public static Landmark Pick(float x, float z) => new(() => GreatPick, new Vector2(x, z), 180, Clearing, Warm) { About = () => Shine(3.4f, Warm, 3) };

    /// <summary>The first miner, hewn out of the first seam, with the first lamp.</summary>
    public static Landmark Miner(float x, float z) => new(() => StoneMiner, new Vector2(x, z), 180, Clearing, Warm) { About = () => Shine(3.9f, Warm, 3.4f) };

    private static SceneObject Winding()
    {
        // The tub rises from 0 to 4, waits at the top, and sinks from 4 + 2.5 = 6.5 to 10.5. The
        // second start is derived from both values, so changing either keeps the wait intact.
        const float Way = 4, Stay = 2.5f;
        Vector3 top = new(0, 1.7f, 0), bottom = new(0, -3.2f, 0);
        // The tub starts at the bottom, where the first move begins and the second one ends, so it
        // does not jump at the start or when the loop comes round. The same object has to be the
        // target of both moves and a child below.
        var tub = new SceneObject { LocalPosition = bottom, Components = { new Model(PropModels.Cart) }, Children = { Shine(1.2f, Warm, 2.4f) } };
        return new SceneObject
        {
            Components =
            {
                new Timeline
                {
                    AtOnce = true,
                    Loop = true,
                    Effects =
                    {
                        new MoveEffect { Target = tub, From = bottom, To = top, Length = Way },
                        new MoveEffect { At = Way + Stay, Target = tub, From = top, To = bottom, Length = Way },
                    },
                },
            },
            Children =
            {
                tub, Shine(-1.2f, 2.9f, -1, Warm, 1.6f), Shine(1.2f, 2.9f, -1, Warm, 1.6f),
                new SceneObject { LocalPosition = new Vector3(0, 4.2f, -0.2f), Components = { new Model(Wheel), new Spin { Speed = new Vector3(0, 0, 45) } } },
            },
        };
    }

    private static Figure Frame => field ??= Figure.Solid("Head frame", b =>
    {
        // The signs spread the feet and draw in the heads: the post (-1, 0.6) runs from (-2, -3,
        // 1.2) down in the shaft to (-0.5, 4.3, 0.48).
        foreach (var (x, z) in ((float, float)[])[(-1, 0.6f), (1, 0.6f), (-1, -0.6f), (1, -0.6f)])
            b.Paint(Timber).At().Tube(4, (x * 2, -3, z * 2, 0.19f), (x * 0.5f, 4.3f, z * 0.8f, 0.15f));
        // The half widths follow the lean of the posts, which stand about 1.12 from the middle at
        // height 1.3 and 0.81 at 2.8, so both beams reach a little past them.
        foreach (var (y, half) in ((float, float)[])[(1.3f, 1.25f), (2.8f, 0.9f)])
            b.Paint(Planks).At(0, y, 0.72f).Box(2 * half, 0.16f, 0.14f, 0.02f).At(0, y, -0.72f).Box(2 * half, 0.16f, 0.14f, 0.02f);
        b.Paint(Planks).At(0, 2, 0.75f, 0, 0, 48).Box(0.12f, 2.2f, 0.1f, 0).At(0, 2, 0.75f, 0, 0, -48).Box(0.12f, 2.2f, 0.1f, 0);
        b.Both(side => side.Paint(Iron, 0.5f).At(1.2f, 2.5f, 0.9f).Lathe(7, (0.15f, 0), (0.2f, 0.06f)).At(1.2f, 2.95f, 0.9f).Lathe(7, (0.2f, 0), (0, 0.22f))
            .Paint("#ffd080", 0, 1).At(1.2f, 2.56f, 0.9f).Lathe(7, (0.14f, 0), (0.18f, 0.2f), (0.14f, 0.38f)));
        // The rope belongs to the still frame and spans the whole way of the tub, so it need not
        // change its length in Winding.
        b.Paint("#c9ae7c").At().Tube(3, (0, 4.2f, 0, 0.05f), (0, -3, 0, 0.05f));
    });

    private static Figure Wheel => field ??= Figure.Solid("Winding wheel", b =>
    {
        b.Paint(Iron, 0.6f).Ring(1, 1, 0.13f, 18, 5);
        // Each box runs right through the hub, so four of them at 0, 45, 90 and 135 degrees make
        // eight spokes; a fifth would lie on the first.
        for (var spoke = 0; spoke < 4; spoke++)
            b.Paint(Brass, 0.6f).At(0, 0, 0, 0, 0, spoke * 45).Box(0.12f, 1.9f, 0.1f, 0);
        // Tipped by 90 degrees, the axle lies along z, the axis about which Winding spins the
        // wheel.
        b.At(0, 0, 0, 90).Lathe(7, (0.24f, -0.3f), (0.24f, 0.3f));
    });

    private static Figure BellFrame => field ??= Figure.Solid("Shift bell", b =>
    {
        b.Both(side => side.Paint(Timber).At().Tube(4, (1.7f, -0.2f, 0.4f, 0.2f), (1.1f, 4.1f, 0, 0.17f))
            .Tube(4, (1.6f, -0.2f, -0.6f, 0.16f), (1.1f, 3.6f, 0, 0.13f)));
        b.Paint(Planks).At(0, 4.1f).Box(3, 0.3f, 0.5f, 0.04f);
        // The two boards tilt in opposite ways and overlap slightly at the ridge, which leaves no
        // gap above the beam.
        foreach (var side in (float[])[-1, 1])
            b.Paint("#6c4438").At(side * 0.75f, 4.7f, 0, 0, 0, -side * 32).Box(1.9f, 0.12f, 1.5f, 0.02f);
    });

    /// <summary>Seen from where it hangs.</summary>
    private static Figure ShiftBell => field ??= Figure.Solid("Hanging bell", b =>
    {
        // The whole bell lies below its origin, because the origin is the point at 3.9, just under
        // the beam, where Bell hangs it to swing.
        b.Paint("#c89440", 0.8f).At(0, -1.9f).Lathe(12, (1.05f, 0), (0.95f, 0.25f), (0.66f, 0.7f), (0.55f, 1.4f), (0.3f, 1.7f), (0.08f, 1.9f));
        b.Paint(Iron, 0.5f).At(0, -2.15f).Ball(0.2f, 0.24f, 0.2f, 7, 4);
    });

    private static Figure GreatPick => field ??= Figure.Solid("Great pick", b =>
    {
        b.Paint(Stone).At(0.9f, -0.2f).Lathe(7, 1, 0.85f, (1.5f, 0), (1.1f, 0.7f), (0.4f, 1.05f));
        b.Paint(Timber).At().Tube(6, (-2.1f, 0.2f, 0.2f, 0.24f), (-0.9f, 1.9f, 0.1f, 0.19f), (0.5f, 3.7f, 0, 0.23f));
        // The first point of the head is at height 0.5, inside the stone, whose top is at 0.85, so
        // the pick looks driven in.
        b.Paint("#a8b0c4", 0.8f).At().Tube(5, (1.15f, 0.5f, 0, 0.06f), (1.25f, 1.8f, 0, 0.24f), (0.35f, 3.5f, 0, 0.4f), (-0.9f, 4.3f, 0, 0.28f),
            (-2.1f, 4.35f, 0, 0.06f));
        b.Paint(Brass, 0.7f).At(0.35f, 3.5f, 0, 0, 0, 38).Box(0.9f, 0.5f, 0.9f, 0.06f);
        b.Paint("#ffd080", 0, 1).At(-0.6f, 1.55f, 0.45f).Lathe(7, (0.18f, 0), (0.26f, 0.25f), (0.18f, 0.46f));
        b.Paint(Iron, 0.5f).At(-0.6f, 2, 0.45f).Lathe(7, (0.26f, 0), (0, 0.28f));
    });

    private static Figure StoneMiner => field ??= Figure.Solid("Stone miner", b =>
    {
        b.Paint(Stone).At(0, 0.3f).Box(2.4f, 0.9f, 2, 0.12f, 0.9f, 0.9f);
        b.Paint("#84848c").At(0, 0.75f).Lathe(9, 1, 0.8f, (0.85f, 0), (0.75f, 0.8f), (0.95f, 1.7f), (0.5f, 2));
        b.At(0, 3.1f).Ball(0.5f, 0.5f, 0.48f, 9, 6).At(0, 3.25f).Lathe(10, (0.72f, 0), (0.55f, 0.1f), (0.45f, 0.42f), (0, 0.55f));
        b.At(0, 2.75f, 0.28f).Ball(0.42f, 0.5f, 0.26f, 8, 5);
        // The first arm is raised and ends at 3.6, just under the lamp drawn below at 3.7; move
        // the hand and the lamp together, and the light in Miner with them.
        b.At().Tube(6, (-0.8f, 2.4f, 0, 0.26f), (-1.2f, 2.8f, 0.3f, 0.22f), (-1.1f, 3.6f, 0.4f, 0.17f))
            .Tube(6, (0.8f, 2.4f, 0, 0.26f), (1.15f, 1.7f, 0.3f, 0.22f), (0.7f, 1.3f, 0.7f, 0.17f));
        b.Paint(Brass, 0.7f).At(-1.1f, 3.7f, 0.4f).Lathe(7, (0.2f, 0), (0.26f, 0.08f)).At(-1.1f, 4.2f, 0.4f).Lathe(7, (0.28f, 0), (0, 0.3f));
        b.Paint("#ffd080", 0, 1).At(-1.1f, 3.78f, 0.4f).Lathe(7, (0.18f, 0), (0.24f, 0.25f), (0.18f, 0.44f));
    });
}
