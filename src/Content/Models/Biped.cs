/*
 * Assembles a Figure for a two-legged body out of measures and part builders. Build hangs the
 * parts on one another by name, from the hips up to the head and out to the forearms, so an offset
 * counts from the parent's pivot. Left limbs use the builders as given, right limbs wrap them in
 * Mirrored. The static helpers draw eyes, trousers and boots, and are meant to be called from
 * inside a part builder.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>
/// A two-legged body: its measures in metres, and what each part is made of. Arms and legs are built once, for the side at +x, and mirrored.
/// </summary>
internal sealed class Biped(string name)
{
    public required float Hip, Torso, Shoulder, Arm, LegGap, Neck;

    /// <summary>
    /// Below zero means not set: Build then takes Torso less 0.1, so a torso of 0.5 puts the
    /// shoulders at 0.4. Zero counts as a real height.
    /// </summary>
    public float ShoulderHeight = -1;

    public required Action<MeshBuilder> Hips, Body, Head, UpperArm, Forearm, Leg;

    public Action<MeshBuilder>? Back;

    /// <summary>What only one of the forearms has.</summary>
    public Action<MeshBuilder>? LeftHand, RightHand;

    public Movements Movements = Moves.Biped;

    public Figure Build()
    {
        var shoulderHeight = ShoulderHeight < 0 ? Torso - 0.1f : ShoulderHeight;
        // Adding the hand to the forearm joins two delegates: the forearm is drawn first, and a
        // null hand adds nothing.
        var figure = new Figure(name) { Movements = Movements }
            .With("hips", "", 0, Hip, 0, Hips)
            .With("body", "hips", 0, 0.02f, 0, Body)
            .With("head", "body", 0, Torso, Neck, Head, 0.82f, 1.08f)
            .With("armL", "body", Shoulder, shoulderHeight, 0, UpperArm)
            .With("foreL", "armL", 0, -Arm, 0, Forearm + LeftHand)
            .With("armR", "body", -Shoulder, shoulderHeight, 0, m => m.Mirrored(UpperArm))
            .With("foreR", "armR", 0, -Arm, 0, m => m.Mirrored(Forearm + RightHand))
            .With("legL", "hips", LegGap, 0, 0, Leg, 0.62f)
            .With("legR", "hips", -LegGap, 0, 0, m => m.Mirrored(Leg), 0.62f);
        if (Back is { } back)
            figure.With("cape", "body", 0, Torso - 0.06f, -0.17f, back, 0.68f);
        return figure
            .Mounting("handL", "foreL", 0, -Arm - 0.02f, 0.02f, 90)
            .Mounting("handR", "foreR", 0, -Arm - 0.02f, 0.02f, 90)
            .Mounting("back", "body", 0, Torso * 0.6f, -0.24f);
    }

    public static void Eyes(MeshBuilder head, float x, float y, float z, float width = 0.05f, float height = 0.09f) =>
        head.Both(eye =>
        {
            // The eye turns outwards with its distance from the middle: x of 0.1 gives 12 degrees.
            eye.Paint(Dark, 0.2f).At(x, y, z, 0, x * 120).Box(width, height, 0.03f, 0.014f);
            eye.Paint("#ffffff", 0, 0.6f).At(x + width * 0.16f, y + height * 0.22f, z + 0.014f).Box(width * 0.34f, height * 0.26f, 0.012f, 0.002f);
        });

    public static void Trousers(MeshBuilder leg, string colour) =>
        leg.Paint(colour).At(0, -0.24f).Lathe(7, (0.085f, -0.08f), (0.1f, 0.05f), (0.11f, 0.22f));

    public static void Boot(MeshBuilder leg, float hip, string boot, string cuff)
    {
        // Heights are taken from the ground, then lowered by hip because the leg's origin is its
        // pivot. The foot box is 0.13 high and centred at 0.065, so its sole rests on the ground.
        leg.Paint(boot).At(0, -hip + 0.13f, 0).Lathe(7, (0.095f, -0.05f), (0.1f, 0.06f), (0.115f, 0.15f));
        leg.At(0, -hip + 0.065f, 0.045f).Box(0.19f, 0.13f, 0.31f, 0.045f, 0.9f, 0.84f);
        leg.Paint(cuff).At(0, -hip + 0.27f).Lathe(7, (0.118f, -0.03f), (0.135f, 0), (0.128f, 0.035f));
    }
}
