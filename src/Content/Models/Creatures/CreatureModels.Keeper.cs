/*
 * Describes a large walking tree as a Biped with its own movement set, built on first use and then
 * kept. The trunk is a dark core inside a ring of bark staves with a gap in front, where eyes and
 * lamps show. The face belongs to the body, and the head callback draws only the antlers, so
 * turning the head does not turn the eyes. Bark, lamps and leaves are placed by angle or along
 * other pieces, and their numbers depend on each other.
 */
namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A boss: an oak without a heart, who keeps the wood's lamps in his hollow. From above one looks into it, between his antlers.</summary>
    public static Figure HollowKeeper => field ??= MakeHollowKeeper();

    private static Figure MakeHollowKeeper()
    {
        const string Bark = "#a892a8", DarkBark = "#5a4664", Leaves = "#8a58d8", Moss = "#7f9a44", Lamp = "#ffb03c", Flame = "#ffe8a4";
        // Hip and Arm must agree with the drawings: the toes reach down 0.34 + 0.06 = 0.4, and the
        // upper arm ends at -0.4, a little past Arm, so that the elbow overlaps.
        return new Biped("Hollow Keeper")
        {
            Movements = Moves.Hollow,
            Hip = 0.4f,
            Torso = 1.02f,
            Shoulder = 0.52f,
            ShoulderHeight = 0.78f,
            Arm = 0.38f,
            LegGap = 0.22f,
            Neck = 0,
            Hips = b =>
            {
                b.Paint(DarkBark).At(0, -0.08f).Lathe(9, (0.34f, -0.04f), (0.43f, 0.1f), (0.38f, 0.2f));
                // Six roots, 60 degrees apart. The extra 30 keeps the front at 0 degrees free,
                // with the nearest roots at 30 and 330.
                for (var root = 0; root < 6; root++)
                    b.Paint(root % 2 == 0 ? Bark : DarkBark).At(0, 0, 0, 0, root * 60 + 30)
                        .Tube(5, (0, 0.12f, 0.3f, 0.11f), (0.03f, -0.1f, 0.44f, 0.07f), (-0.04f, -0.26f, 0.46f, 0));
            },
            Body = b =>
            {
                // staves of bark around the dark, open in front from the belly to the brow
                b.Paint("#2a1a2c").At(0, 0.04f).Lathe(10, (0.34f, 0), (0.4f, 0.3f), (0.4f, 0.66f), (0.33f, 0.68f));
                // Coarser grain for the bark only. It is lowered again before the smooth lamps and
                // eyes.
                b.Grain = 0.1f;
                for (var stave = 0; stave < 11; stave++)
                {
                    // Runs from 40 to 320 degrees in steps of 28, which leaves 80 degrees open in
                    // front. With more staves or a wider step the gap closes over the face.
                    var yaw = 40 + stave * 28;
                    // The sine makes a ragged crown without random numbers, so the figure comes
                    // out the same each time. The tips, at top + 0.14, lie between 0.99 and 1.33,
                    // above the point before them at 0.86, so a stave does not bend back down.
                    var top = 1.02f + 0.17f * MathF.Sin(stave * 2.6f);
                    b.Paint(stave % 2 == 0 ? Bark : "#8c7690").At(0, 0, 0, 0, yaw)
                        .Tube(5, (0, -0.02f, 0.36f, 0.13f), (0, 0.42f, 0.44f, 0.15f), (0, 0.86f, 0.4f, 0.13f), (0.02f, top + 0.14f, 0.45f, 0));
                }
                // This sill and the brow below bridge the gap between the staves, and the face
                // shows between them, from about 0.22 to 0.75.
                b.Paint(DarkBark).At(0, 0.12f, 0.4f).Box(0.46f, 0.2f, 0.14f, 0.05f, 0.8f);
                b.Paint(Bark).At(0, 0.88f, 0.4f, 12)
                    .Slab(0.16f, 0.03f, (-0.3f, -0.06f), (0, -0.13f), (0.3f, -0.06f), (0.24f, 0.13f), (0, 0.05f), (-0.24f, 0.13f));
                b.Grain = 0.04f;

                // his face is in the dark; his lamps burn below it, and on top where one looks in
                b.Both(q => q.Paint(Flame, 0, 1).At(0.12f, 0.68f, 0.4f, 0, 10, -16).Ball(0.07f, 0.05f, 0.03f, 7, 4));
                // The hollow is a dark solid, not a hole, with a radius of about 0.4. At z 0.39
                // the lamps stick out of its front, and further in they would vanish.
                foreach (var (x, y, size) in ((float, float, float)[])[(-0.13f, 0.34f, 1), (0.14f, 0.4f, 0.85f), (0.02f, 0.25f, 0.75f)])
                    b.Paint(Lamp, 0, 1).At(x, y, 0.39f, scale: size).Lathe(7, (0, -0.1f), (0.1f, 0.02f), (0.07f, 0.13f), (0, 0.18f));
                // Lies on top of the dark core, which ends at 0.04 + 0.68 = 0.72. Seen from above
                // it is the light inside the crown, and the flames stand in it.
                b.Paint(Lamp, 0, 0.85f).At(0, 0.72f).Lathe(10, (0.34f, 0), (0.3f, 0.04f));
                foreach (var (x, z) in ((float, float)[])[(-0.13f, 0.06f), (0.12f, 0.1f), (0.02f, -0.14f)])
                    b.Paint(Flame, 0, 1).At(x, 0.8f, z).Ball(0.1f, 0.12f, 0.1f, 7, 4);
            },
            Head = b => b.Both(q =>
            {
                q.Paint(DarkBark).At()
                    .Tube(6, (0.36f, -0.16f, -0.08f, 0.1f), (0.52f, 0.2f, -0.12f, 0.08f), (0.5f, 0.5f, -0.04f, 0.055f), (0.62f, 0.78f, 0.06f, 0));
                // Still in dark bark, since only At is called. Both branches start close to points
                // of the main beam, so bending the beam means moving them.
                q.At().Tube(5, (0.52f, 0.22f, -0.12f, 0.06f), (0.74f, 0.36f, -0.02f, 0.045f), (0.8f, 0.58f, 0.06f, 0));
                q.At().Tube(5, (0.5f, 0.46f, -0.05f, 0.045f), (0.32f, 0.62f, -0.1f, 0.03f), (0.28f, 0.8f, -0.06f, 0));
                // A tuft for each of the three antler tips, set 0.02 below and behind the tip.
                // Four leaves stand 90 degrees apart, and the yaw in the list turns the whole
                // tuft.
                foreach (var (x, y, z, yaw) in ((float, float, float, int)[])[(0.62f, 0.76f, 0.04f, 20), (0.8f, 0.56f, 0.04f, 80), (0.28f, 0.78f, -0.08f, -40)])
                    for (var leaf = 0; leaf < 4; leaf++)
                        q.Paint(leaf % 2 == 0 ? Leaves : "#a678ec").At(x, y, z, -58, yaw + leaf * 90)
                            .Ridge(0.03f, (0, 0.02f), (0, 0.16f), (0, 0), (0.07f, 0.1f), (0, 0.25f), (-0.07f, 0.1f));
            }),
            UpperArm = b =>
            {
                b.Paint(Moss).At(0.04f, 0.08f, 0, 0, 0, -16).Ball(0.24f, 0.14f, 0.25f, 8, 4);
                b.Paint(Bark).At().Tube(7, (0, 0.04f, 0, 0.15f), (0.06f, -0.18f, 0, 0.12f), (0, -0.4f, 0, 0.13f));
            },
            Forearm = b =>
            {
                b.Paint(Bark).At().Tube(7, (0, 0.04f, 0, 0.12f), (0.02f, -0.2f, 0.02f, 0.17f), (0, -0.36f, 0.04f, 0.15f));
                // Subtracting 1.5 centres four claws: x runs from -0.1275 to 0.1275, and they fan
                // out from -24 to 24 degrees. They start at -0.36, where the arm ends.
                for (var claw = 0; claw < 4; claw++)
                    b.Paint(DarkBark).At((claw - 1.5f) * 0.085f, -0.36f, 0.06f, 0, (claw - 1.5f) * 16)
                        .Tube(5, (0, 0, 0, 0.055f), (0, -0.12f, 0.07f, 0.045f), (0, -0.22f, 0.03f, 0));
            },
            Leg = b =>
            {
                b.Paint(DarkBark).At(0, -0.22f).Lathe(7, (0.17f, -0.04f), (0.15f, 0.26f));
                // Three toes at -30, 0 and 30 degrees.
                for (var toe = -1; toe <= 1; toe++)
                    b.Paint(Bark).At(toe * 0.09f, -0.34f, 0.07f, 0, toe * 30).Box(0.14f, 0.12f, 0.34f, 0.04f, 0.8f, 0.8f);
            },
        }.Build();
    }
}
