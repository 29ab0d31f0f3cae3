/*
 * Makes the landmarks of the deep workings: each public method pairs a solid figure with a floor
 * position, a clearing and a colour, and all but Auger add glowing or moving things through About.
 * Figure and About are both passed as lambdas, so nothing is modelled until they are called. A
 * figure is then built once and kept in its property's backing field, so landmarks of one kind
 * share it. The drill head and the fan blades are figures of their own, hung in a child object so
 * that Spin leaves the parent's tilt or position alone.
 */
using static Quendal.Content.LandmarkAir;
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What the drill's people left in the deep workings, and what they found there.</summary>
internal static class DeepLandmarks
{
    private const string Rust = "#8c5440", Brass = "#b08a44", Slate = "#58607a", Timber = "#7e583c";

    /// <summary>
    /// Auger takes Clearing but sets no Size, so a change to Size passes it by.
    /// </summary>
    private const float Clearing = 2.7f, Size = 0.92f;

    /// <summary>
    /// Fire is a colour here, yet Boiler also writes new Fire for a component. After new the
    /// compiler looks for a type, so the two names do not clash.
    /// </summary>
    private static readonly Color Fire = "#ff9040", Water = "#60b8ff", Warm = "#ffd29a", Violet = "#b890ff";

    /// <summary>It has been turning since, without getting any farther.</summary>
    public static Landmark Drill(float x, float z) => new(() => DrillFoot, new Vector2(x, z), 180, Clearing, Fire)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Rotation = Quaternion.CreateFromYawPitchRoll(0, -0.1f, 0.2f),
            Components =
            {
                new Particles
                {
                    // At 14 a second and at most 0.8 of life, about eleven sparks are alive at
                    // once. EndColor has 00 for its alpha, so they fade away instead of going out
                    // suddenly.
                    Loop = true, Rate = 14, Radius = 1, Shape = EffectShape.Spark, Color = "#ffd080", EndColor = "#ff7a1800",
                        Direction = Vector3.UnitY, Spread = 0.8f,
                    Speed = (1.5f, 3), Life = (0.4f, 0.8f), Size = (0.08f, 0.14f),
                },
            },
            Children = { new SceneObject { Components = { new Model(DrillHead), new Spin { Speed = new Vector3(0, 80, 0) } } } },
        },
    };

    /// <summary>
    /// The smoke is a child, so its numbers count from the parent's Position: 3.9 on top of 1 gives
    /// 4.9, just above the chimney of GreatBoiler, which ends at 2.7 + 2.15 = 4.85.
    /// </summary>
    public static Landmark Boiler(float x, float z) => new(() => GreatBoiler, new Vector2(x, z), 180, Clearing, Fire)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 1, -1.5f),
            Components = { new Fire { Size = 1.3f }, new Halo { Color = Fire.Fade(0.6f), Size = 3.4f } },
            Children = { Smoke(0.9f, 3.9f, 1.5f) },
        },
    };

    /// <summary>It gives the deep its air.</summary>
    public static Landmark Fan(float x, float z) => new(() => FanRing, new Vector2(x, z), 180, Clearing, Water)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 2.5f, -0.05f),
            Components = { new Halo { Color = Water.Fade(0.45f), Size = 3.8f } },
            Children = { new SceneObject { Components = { new Model(FanBlades), new Spin { Speed = new Vector3(0, 0, 55) } } } },
        },
    };

    public static Landmark DivingBell(float x, float z) => new(() => Bell, new Vector2(x, z), 180, Clearing, Warm)
    {
        Size = Size,
        About = () => Shine(0, 1.9f, -1.3f, Warm, 3),
    };

    /// <summary>As large as a cart, and as old as the rock. Something still shines in it.</summary>
    public static Landmark Shell(float x, float z) => new(() => GreatShell, new Vector2(x, z), 180, Clearing, Violet)
    {
        Size = Size,
        About = () => Drift(Violet, height: 2, size: 3.8f),
    };

    /// <summary>A pipe that nobody has been able to shut.</summary>
    public static Landmark Gusher(float x, float z) => new(() => BurstPipe, new Vector2(x, z), 180, Clearing, Water)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 2.6f, -0.2f),
            Components =
            {
                new Halo { Color = Water.Fade(0.4f), Size = 3.4f },
                new Particles
                {
                    Loop = true, Rate = 70, Most = 100, Radius = 0.15f, Color = "#c8ecffd0", EndColor = "#60b8ff40", Direction = Vector3.UnitY, Spread = 0.32f,
                    Speed = (4, 5.4f), Life = (0.9f, 1.2f), Size = (0.12f, 0.22f), Streak = 0.05f, Pull = new Vector3(0, -9, 0), Drag = 0,
                },
            },
        },
    };

    /// <summary>It broke off as she turned round, and is as long as a cart with its mules.</summary>
    public static Landmark Auger(float x, float z) => new(() => BrokenAuger, new Vector2(x, z), 62, Clearing, Warm);

    /// <summary>
    /// The auger is modelled upright along Y and then tipped by 82 degrees as one group, so shaft
    /// and thread stay together. The stones are placed outside the group and keep to the floor.
    /// </summary>
    private static Figure BrokenAuger => field ??= Figure.Solid("Broken auger", b =>
    {
        b.Group(0, 0.85f, 0, 82, 0, 0, 1, auger =>
        {
            auger.Paint("#8c98ac", 0.6f).At().Lathe(10, (0, -3.4f), (0.3f, -2.8f), (0.45f, -2), (0.5f, 3), (0.42f, 3.2f));
            // The span has to be made and used inside this lambda, since a lambda cannot capture
            // one from outside.
            Span<(float, float, float, float)> thread = stackalloc (float, float, float, float)[64];
            for (var i = 0; i < thread.Length; i++)
            {
                // Dividing by 63, one less than the number of points, brings share to exactly 1 at
                // the last one; change the two together. The angle grows by 0.7 radians a point,
                // so 63 steps make about seven turns.
                var (share, (sin, cos)) = (i / 63f, MathF.SinCos(i * 0.7f));
                // The thread widens from 0.35 to 1 over the first two fifths of the shaft and then
                // stays there. Without Math.Min the radius would run on to nearly 2, because
                // float.Lerp does not clamp.
                var radius = float.Lerp(0.35f, 1, Math.Min(1, 2.5f * share));
                // Height runs from -3 to 3, inside the shaft's -3.4 to 3.2. The first point is (0,
                // -3, 0.35).
                thread[i] = (sin * radius, share * 6 - 3, cos * radius, 0.24f);
            }

            auger.Paint("#c0ccdc", 0.7f).At().Tube(4, thread);
        });
        // Stones alternate between x -0.8 and 0.8 while z goes from -2.4 to 2.4, which follows the
        // length of the tipped auger on both sides.
        for (var stone = 0; stone < 7; stone++)
            b.Paint(stone % 2 == 0 ? Slate : "#3a4058").At(stone % 2 * 1.6f - 0.8f, 0.1f, stone * 0.8f - 2.4f, 0, stone * 40, stone * 7 - 18)
                .Box(0.9f, 0.6f, 0.8f, 0.12f, 0.8f, 0.8f);
    });

    /// <summary>
    /// Eight groups turned by 45 degrees close the ring, and each stone only needs its distance of
    /// 1.55 from the middle. The remainder by 3 gives heights of 0.7, 1 and 1.3 in turn.
    /// </summary>
    private static Figure DrillFoot => field ??= Figure.Solid("Broken rock", b =>
    {
        for (var stone = 0; stone < 8; stone++)
            b.Group(0, 0, 0, 0, stone * 45, 0, 1, ring => ring.Paint(stone % 2 == 0 ? Slate : "#3a4058")
                .At(0, 0.1f, 1.55f, -24, stone * 30, 12).Box(1, 0.7f + stone % 3 * 0.3f, 0.7f, 0.12f, 0.7f, 0.7f));
    });

    /// <summary>
    /// Drill spins this about Y, so everything in it has to stay centred on that axis or the head
    /// would wobble.
    /// </summary>
    private static Figure DrillHead => field ??= Figure.Solid("Great drill", b =>
    {
        // The profile is narrow at the bottom and starts at -0.4, so the tip is sunk below the
        // figure's base.
        b.Paint("#a8b4c8", 0.6f).At().Lathe(10, (0.2f, -0.4f), (0.5f, 0.6f), (0.95f, 2), (1.25f, 3.3f), (0.7f, 3.45f), (0.7f, 4.1f));
        b.Paint(Rust, 0.4f).At(0, 4, 0).Lathe(6, (1, 0), (1, 0.5f));
        Span<(float, float, float, float)> thread = stackalloc (float, float, float, float)[22];
        for (var i = 0; i < thread.Length; i++)
        {
            // As in the auger, 21 is one less than the 22 points. Here 21 steps of 0.85 radians
            // make not quite three turns.
            var (share, (sin, cos)) = (i / 21f, MathF.SinCos(i * 0.85f));
            // The radius follows the cone: 0.42 against its 0.41 at the lower end and 1.3 against
            // 1.25 at the upper. A change to the profile above needs the same change here, or the
            // thread sinks in or floats.
            var radius = float.Lerp(0.42f, 1.3f, share);
            thread[i] = (sin * radius, 0.3f + share * 3, cos * radius, 0.07f + share * 0.09f);
        }
        b.Paint("#ffb868", 0.5f, 0.35f).At().Tube(4, thread);
    });

    private static Figure GreatBoiler => field ??= Figure.Solid("Boiler", b =>
    {
        b.Paint(Slate).At(0, 0.25f).Box(3.6f, 0.6f, 2.6f, 0.1f, 0.92f, 0.92f);
        // Roundness stays on the builder until it is set again, so it is put back to 0 after the
        // drum to keep the hoops and the door hard-edged.
        b.Roundness = 0.5f;
        // A lathe turns about Y; the pitch of 90 lays the drum along Z, from -1.1 to 1.1. Its
        // radius of 1.45 below a centre at 1.7 brings it down to 0.25, inside the base.
        b.Paint(Rust, 0.4f).At(0, 1.7f, -1.1f, 90).Lathe(14, (1.35f, 0), (1.45f, 0.15f), (1.45f, 2), (1.3f, 2.2f));
        b.Roundness = 0;
        foreach (var z in (float[])[-0.6f, 0.2f, 0.85f])
            b.Paint("#5a647a", 0.5f).At(0, 1.7f, z, 90).Lathe(14, (1.52f, -0.08f), (1.52f, 0.08f));
        // Door, glow and bars step forward in z, from 1.1 to 1.15 to 1.24, so that each shows in
        // front of the one before.
        b.Paint("#2c2430").At(0, 1.35f, 1.1f, 90).Lathe(10, (0.72f, 0), (0.72f, 0.06f));
        b.Paint("#ff8c30", 0, 1).At(0, 1.35f, 1.15f, 90).Lathe(10, (0.55f, 0), (0.55f, 0.05f));
        for (var bar = -1; bar <= 1; bar++)
            b.Paint(Iron, 0.5f).At(bar * 0.28f, 1.35f, 1.24f).Box(0.08f, 1.1f, 0.06f, 0);
        b.Paint(Rust, 0.4f).At(-0.9f, 2.7f, -0.2f).Lathe(9, (0.36f, 0), (0.32f, 1.9f), (0.46f, 1.95f), (0.46f, 2.15f));
        b.Paint(Brass, 0.7f).At(0.7f, 2.9f, 0.5f).Lathe(8, (0.26f, 0), (0.3f, 0.3f), (0, 0.6f));
        b.Paint("#f0e8d8", 0, 0.5f).At(0.75f, 2.2f, 1.12f, 90).Lathe(10, (0.24f, 0), (0.24f, 0.08f));
    });

    /// <summary>
    /// The ring is centred at height 2.5, the same height Fan gives the blades in its Position.
    /// Move one and the other must follow.
    /// </summary>
    private static Figure FanRing => field ??= Figure.Solid("Great fan", b =>
    {
        b.Paint("#4c98d8", 0, 0.55f).At(0, 2.5f, -0.5f, 90).Lathe(18, (2, 0), (2, 0.04f));
        b.Paint(Rust, 0.4f).At(0, 2.5f).Ring(2.15f, 2.15f, 0.3f, 20, 5);
        // The group sits at the hub and rolls by 36 degrees a bolt, so each box is simply placed
        // 2.15 above the hub and carried round.
        for (var bolt = 0; bolt < 10; bolt++)
            b.Group(0, 2.5f, 0.1f, 0, 0, bolt * 36, 1, ring => ring.Paint(Iron, 0.5f).At(0, 2.15f, 0.2f).Box(0.3f, 0.34f, 0.24f, 0.04f));
        b.Both(side => side.Paint(Slate).At(1.7f, 0.4f).Box(1.1f, 1.3f, 1.3f, 0.12f, 0.8f, 0.8f));
    });

    /// <summary>
    /// Modelled round the origin because Fan spins it about Z. Each blade is first twisted by 18
    /// degrees about its own length, and only then rolled into place by its group.
    /// </summary>
    private static Figure FanBlades => field ??= Figure.Solid("Blades of the fan", b =>
    {
        for (var blade = 0; blade < 6; blade++)
            b.Group(0, 0, 0, 0, 0, blade * 60, 1, fan => fan.Paint("#6c5c68", 0.4f).At(0, 0, 0, 0, 18)
                .Slab(0.08f, 0, (-0.1f, 0.2f), (0.1f, 0.2f), (0.55f, 1.8f), (-0.3f, 1.9f)));
        b.Paint(Brass, 0.7f).At(0, 0, 0.15f, -90).Lathe(9, (0.45f, 0), (0.4f, 0.3f), (0, 0.5f));
    });

    private static Figure Bell => field ??= Figure.Solid("Diving bell", b =>
    {
        b.Roundness = 0.5f;
        b.Paint("#b87c44", 0.7f).At(0, 0.3f).Lathe(14, (1.2f, 0), (1.5f, 0.6f), (1.55f, 1.4f), (1.2f, 2.3f), (0.5f, 2.8f), (0, 2.85f));
        b.Roundness = 0;
        // Each radius lies a little outside the bell at that height: 1.36, 1.6 and 1.28 against
        // about 1.23, 1.52 and 1.26. Reshape the bell and these must be worked out again.
        foreach (var (y, radius) in ((float, float)[])[(0.35f, 1.36f), (1.2f, 1.6f), (2.45f, 1.28f)])
            b.Paint(Brass, 0.8f).At(0, y).Lathe(14, (radius, 0), (radius, 0.16f));
        foreach (var yaw in (float[])[-62, 0, 62])
        {
            b.Group(0, 1.65f, 0, 0, yaw, 0, 1, port =>
            {
                port.Paint(Brass, 0.8f).At(0, 0, 1.45f).Ring(0.46f, 0.46f, 0.12f, 12, 5);
                port.Paint("#ffe0a0", 0, 1).At(0, 0, 1.38f, 90).Lathe(10, (0.42f, 0), (0.42f, 0.1f));
            });
        }
        b.Paint(Iron, 0.6f).At(0, 3.4f).Ring(0.3f, 0.36f, 0.1f, 10, 4);
        for (var leg = 0; leg < 3; leg++)
        {
            // Adding pi puts the first leg at the back, at (0, -2) in x and z. The other two then
            // stand to the left and right of the middle porthole, which faces +Z, and leave it
            // clear.
            var (sin, cos) = MathF.SinCos(leg * MathF.Tau / 3 + MathF.PI);
            b.Paint(Timber).At().Tube(4, (sin * 2, -0.4f, cos * 2, 0.14f), (sin * 0.1f, 4.6f, cos * 0.1f, 0.12f));
        }
        b.Paint(Iron, 0.6f).At().Tube(4, (0, 3.7f, 0, 0.05f), (0, 4.6f, 0, 0.05f));
    });

    private static Figure GreatShell => field ??= Figure.Solid("Great shell", b =>
    {
        Span<(float, float, float, float)> coil = stackalloc (float, float, float, float)[30];
        for (var i = 0; i < coil.Length; i++)
        {
            // Distance and thickness shrink by the same factor, so the coil keeps its shape as it
            // winds in. One turn takes about 12.6 points and leaves 0.34 of the size: the outer
            // winding reaches in to 0.78, the next one out to 0.83, so they overlap without a gap.
            var (size, (sin, cos)) = (MathF.Exp(-i * 0.085f), MathF.SinCos(i * 0.5f - 2));
            coil[i] = (sin * 1.6f * size, 2.1f + cos * 1.6f * size, 0.2f - size * 0.2f, 0.82f * size);
        }
        // Read before the coil is added, so that Recolour below starts with the coil. The glowing
        // ball and the stones come after Recolour and keep their own paint.
        var first = b.Count;
        b.Roundness = 0.3f;
        b.Paint("#9c94b8", 0.3f).At().Tube(9, coil);
        b.Roundness = 0;
        // The sine is moved into 0 to 1 to mix the paint with violet by the angle round the coil's
        // centre at height 2.1. The factor 14 must stay whole, or the stripes would not meet where
        // Atan2 jumps from pi to -pi.
        b.Recolour((at, colour) => Vector3.Lerp(colour, new Vector3(0.62f, 0.45f, 0.9f), 0.5f + 0.5f * MathF.Sin(MathF.Atan2(at.X, at.Y - 2.1f) * 14)), first);
        // Fills the mouth of the shell: the coil's first point is about (-1.45, 1.43, 0).
        b.Paint("#d8b8ff", 0, 1).At(-1.45f, 1.4f, 0.1f, 60, 0, 0).Ball(0.6f, 0.3f, 0.6f, 8, 4);
        for (var stone = 0; stone < 5; stone++)
            b.Paint(stone % 2 == 0 ? Slate : "#3a4058").At(stone * 0.8f - 1.6f, 0.1f, stone % 2 * 0.6f, 0, stone * 40, stone * 9 - 18)
                .Box(1.1f, 0.7f, 1, 0.14f, 0.8f, 0.8f);
    });

    private static Figure BurstPipe => field ??= Figure.Solid("Burst pipe", b =>
    {
        b.Roundness = 0.5f;
        // The pipe comes up from below the base and ends upright at (0, 2.5, 0), where the cone of
        // water below begins; Gusher starts its spray just above, at 2.6.
        b.Paint(Rust, 0.4f).At().Tube(9, (2.2f, -0.5f, 0.4f, 0.5f), (1.6f, 0.6f, 0.2f, 0.5f), (0.7f, 0.75f, 0, 0.5f), (0.1f, 1.2f, 0, 0.5f), (0,
            2.5f, 0, 0.5f));
        b.Roundness = 0;
        foreach (var y in (float[])[1.5f, 2.45f])
            b.Paint("#a86848", 0.4f).At(0, y).Lathe(10, (0.68f, -0.1f), (0.68f, 0.1f));
        b.Paint("#b8e4ff", 0, 0.9f).At(0, 2.5f).Lathe(8, (0.42f, 0), (0.3f, 0.4f), (0, 0.9f));
        b.Paint("#c84838", 0.5f).At(-0.62f, 1.9f, 0.35f, 0, -40).Ring(0.42f, 0.42f, 0.08f, 12, 5);
        b.Paint(Slate).At().Lathe(11, (2, -0.3f), (1.95f, 0.3f), (1.6f, 0.34f));
        // At 1.62 the water is slightly wider than the basin's inner edge of 1.6, which leaves no
        // slit between them.
        b.Paint("#2c86e0", 0, 0.8f).At(0, 0.3f).Lathe(11, (1.62f, 0), (1.62f, 0.06f));
    });
}
