/*
 * Builds the boss in two states, with and without its pans, from one recipe switched by a single
 * flag. Each property makes its figure on first read and keeps it, so later readers share that one
 * object. The recipe fills a Biped with drawing callbacks, calls Build, and then hangs two further
 * parts on the result by name: the beam on the body and the needle on the head. Dial and needle
 * both take their slant from DialTilt, which keeps them in one plane.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>How far the dial is turned up to whoever looks down on it.</summary>
    private const float DialTilt = 42;

    /// <summary>A boss: a pair of scales on legs. Its dial is its face, and the needle tells how angry it is.</summary>
    public static Figure Weighbridge => field ??= MakeWeighbridge(bears: true);

    /// <summary>It has thrown off its pans, and with them what it knew about patience.</summary>
    public static Figure BareWeighbridge => field ??= MakeWeighbridge(bears: false);

    /// <param name="bears">Whether both pans hang on its beam.</param>
    private static Figure MakeWeighbridge(bool bears)
    {
        const string Plate = "#69728c", DarkPlate = "#3c4258", Brass = "#e8a435", Face = "#f6e6c4", Angry = "#ff5a2c";
        var body = new Biped("Weighbridge")
        {
            Movements = Moves.Scales,
            Hip = 0.32f,
            Torso = 0.92f,
            Shoulder = 0.62f,
            ShoulderHeight = 0.6f,
            Arm = 0.3f,
            LegGap = 0.26f,
            Neck = 0.06f,
            Hips = b => b.Paint(DarkPlate, 0.4f).At(0, -0.04f).Box(0.8f, 0.2f, 0.6f, 0.05f),
            Body = b =>
            {
                // The 0.82 flattens the round trunk from front to back: its widest radius of 0.56
                // gives a depth of about 0.46, and the glowing bars are placed to match.
                b.Paint(Plate, 0.5f).Lathe(12, 1, 0.82f, (0.44f, 0.02f), (0.55f, 0.16f), (0.56f, 0.6f), (0.46f, 0.84f));
                foreach (var height in (float[])[0.14f, 0.62f])
                    b.Paint(Brass, 0.8f).At(0, height).Lathe(12, 1, 0.82f, (0.55f, 0), (0.6f, 0.02f), (0.6f, 0.09f), (0.55f, 0.11f));

                // the oil that it has weighed burns within
                for (var bar = -2; bar <= 2; bar++)
                    b.Paint(Angry, 0, 1).At(bar * 0.1f, 0.4f, 0.45f - bar * bar * 0.012f, 0, bar * 12).Box(0.055f, 0.2f, 0.05f, 0.012f);
            },
            Head = b => b.Group(0, 0.14f, 0.08f, DialTilt, 0, 0, 1, q =>
            {
                // Inside this group y points out of the dial and -z towards its upper edge.
                // Housing, rim and face are stacked along y, and whatever is drawn on the face has
                // to lie above its highest point, 0.025 + 0.012 = 0.037.
                q.Paint(DarkPlate, 0.5f).Lathe(18, (0.4f, -0.24f), (0.58f, -0.14f), (0.6f, 0));
                q.Paint(Brass, 0.9f).Lathe(18, (0.6f, -0.04f), (0.65f, 0), (0.62f, 0.07f), (0.54f, 0.07f), (0.54f, 0.02f));
                q.Paint(Face, 0.3f, 0.35f).At(0, 0.025f).Lathe(18, (0.55f, 0), (0, 0.012f));
                // Eleven marks, 17 degrees apart, run from -85 to 85 with mark 0 at the top. Marks
                // 3 to 5 (51 to 85 degrees) take the angry colour, and -5, 0 and 5 are longer.
                // Turning each by the negative of its angle keeps it pointing at the middle.
                for (var mark = -5; mark <= 5; mark++)
                {
                    var (sin, cos) = MathF.SinCos(float.DegreesToRadians(mark * 17));
                    q.Paint(mark > 2 ? Angry : Dark).At(sin * 0.46f, 0.045f, -cos * 0.46f, 0, -mark * 17)
                        .Box(mark % 5 == 0 ? 0.05f : 0.03f, 0.02f, mark % 5 == 0 ? 0.13f : 0.09f, 0.004f);
                }
                q.Both(eye =>
                {
                    eye.Paint(Dark).At(0.22f, 0.045f, -0.04f).Ball(0.15f, 0.03f, 0.13f, 10, 4);
                    eye.Paint(Angry, 0, 1).At(0.2f, 0.07f, -0.01f).Ball(0.075f, 0.03f, 0.075f, 8, 4);
                    eye.Paint(DarkPlate, 0.5f).At(0.23f, 0.09f, -0.15f, 0, -20).Box(0.34f, 0.07f, 0.085f, 0.02f);
                });
                q.Paint(Dark).At(0, 0.045f, 0.29f).Ball(0.27f, 0.03f, 0.11f, 12, 4);
                // The outer teeth sit lower on the dial, at 0.259 against 0.235 in the middle, so
                // that the row bends with the upper edge of the mouth.
                for (var tooth = -2; tooth <= 2; tooth++)
                    q.Paint(Brass, 0.7f).At(tooth * 0.085f, 0.07f, 0.235f + MathF.Abs(tooth) * 0.012f).Box(0.06f, 0.03f, 0.07f, 0.01f);
            }),
            UpperArm = b =>
            {
                b.Paint(Brass, 0.8f).At().Ball(0.14f, 0.14f, 0.14f, 8, 5);
                b.Paint(DarkPlate, 0.4f).At(0.03f, -0.3f).Lathe(7, (0.1f, 0), (0.09f, 0.28f));
            },
            Forearm = b =>
            {
                // weights for fists
                b.Paint(Plate, 0.6f).At(0.03f, -0.44f, 0.02f).Lathe(9, (0.21f, 0), (0.24f, 0.05f), (0.19f, 0.26f), (0.1f, 0.33f));
                b.Paint(Brass, 0.8f).At(0.03f, -0.38f, 0.02f).Lathe(9, (0.245f, 0), (0.235f, 0.07f));
            },
            Leg = b =>
            {
                b.Paint(DarkPlate, 0.4f).At(0, -0.18f).Lathe(7, (0.14f, -0.04f), (0.13f, 0.22f));
                // The sole ends at -0.25 - 0.075 = -0.325, which matches the Hip of 0.32 and so
                // meets the ground. If Hip changes, the foot has to move with it.
                b.Paint(Brass, 0.6f).At(0, -0.25f, 0.06f).Box(0.32f, 0.15f, 0.44f, 0.05f, 0.85f, 0.8f);
            },
        }.Build();

        // the needle turns on the middle of the dial
        var (up, ahead) = MathF.SinCos(float.DegreesToRadians(90 - DialTilt));
        // up and ahead are the sine and cosine of 48 degrees, 0.743 and 0.669: the direction in
        // which the tilted dial faces. Going 0.1 that way puts the pivot at about (0.214, 0.147),
        // clear of the face. The 0.14 and 0.08 repeat the offset of the head's group and must
        // change with it.
        return body.With("beam", "body", 0, 0.98f, -0.32f, Beam).With("needle", "head", 0, 0.14f + 0.1f * up, 0.08f + 0.1f * ahead, b =>
            b.Group(0, 0, 0, DialTilt, 0, 0, 1, q =>
            {
                // The -90 lays the needle flat with its tip towards -z, so unturned it points at
                // mark 0. Its tip at 0.5 reaches just past the marks, which are centred at 0.46.
                q.Paint("#d8262c", 0.4f, 0.5f).At(0, 0, 0, -90).Ridge(0.02f, (0, -0.1f), (0, 0.4f), (-0.05f, -0.12f), (0.05f, -0.12f), (0, 0.5f));
                q.Paint(Brass, 0.9f).At().Ball(0.075f, 0.05f, 0.075f, 9, 4);
            }));

        // a pan over each shoulder: oil in one, and what it is worth in the other
        void Beam(MeshBuilder b)
        {
            // Without pans only a short, uneven stub of the beam is drawn. The early return
            // matters, since chains, pans and loads would otherwise hang in the air at 0.98, far
            // beyond its ends.
            if (!bears)
            {
                b.Paint(Brass, 0.8f).At().Tube(7, (-0.4f, 0.2f, 0, 0.05f), (0, 0.1f, -0.04f, 0.1f), (0.3f, 0.16f, 0, 0.06f));
                return;
            }

            b.Paint(Brass, 0.8f).At()
                .Tube(7,
                    (-0.98f, 0.04f, 0.1f, 0.045f), (-0.5f, 0.14f, 0, 0.075f), (0, 0.1f, -0.04f, 0.1f), (0.5f, 0.14f, 0, 0.075f), (0.98f, 0.04f, 0.1f, 0.045f));
            b.Both(q =>
            {
                // Three chains, 120 degrees apart, run from the end of the beam to radius 0.3 at
                // height -0.3, where the pan has its inner rim (-0.42 + 0.13 = -0.29). Beam end,
                // chains and pan share x 0.98 and z 0.1, so move them together.
                for (var chain = 0; chain < 3; chain++)
                {
                    var (sin, cos) = MathF.SinCos(chain * MathF.Tau / 3 + 0.5f);
                    q.Paint(DarkPlate, 0.6f).At().Tube(4, (0.98f, 0.04f, 0.1f, 0.018f), (0.98f + sin * 0.3f, -0.3f, 0.1f + cos * 0.3f, 0.018f));
                }
                q.Paint(Brass, 0.8f).At(0.98f, -0.42f, 0.1f).Lathe(12, (0.12f, 0), (0.3f, 0.06f), (0.36f, 0.14f), (0.31f, 0.13f), (0.12f, 0.06f));
            });
            // The loads differ from side to side, so they stay outside Both and spell out 0.98 and
            // -0.98. The x of a gold piece also gives its turn: -30, 30 and 6 degrees.
            foreach (var (x, z, size) in ((float, float, float)[])[(-0.1f, 0, 1), (0.1f, 0.06f, 0.9f), (0.02f, -0.11f, 0.8f)])
                b.Paint(Gold, 0.9f, 0.4f).At(0.98f + x, -0.27f, 0.1f + z, 20, x * 300, 14, size).Box(0.17f, 0.12f, 0.17f, 0.03f);
            b.Paint(Plate, 0.6f).At(-0.98f, -0.35f, 0.1f).Lathe(9, (0.2f, 0), (0.2f, 0.18f), (0.08f, 0.24f), (0.08f, 0.3f));
            b.Paint(Angry, 0, 1).At(-0.98f, -0.05f, 0.1f).Ball(0.07f, 0.05f, 0.07f, 7, 4);
        }
    }
}
