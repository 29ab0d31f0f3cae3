/*
 * Builds weapons and tableware as figures put together from painted primitive shapes. A property
 * makes its figure on the first read and returns that same instance afterwards. Lamp, Digging and
 * Ringing hold shapes that two weapons share and differ only in name and colours; they build anew
 * on each call, so the keeping is left to the properties. Inside a figure the order of calls
 * matters: a paint stays in force until the next Paint, and At sets the place from which the
 * following shape is measured.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class WeaponModels
{
    /// <summary>A guild staff with a burning lamp.</summary>
    public static Figure LampStaff => field ??= Lamp("Lamp staff", Wood, Iron, "#ffc44a");

    public static Figure FirstLamp => field ??= Lamp("First Lamp", "#e8dcc0", Gold, "#fff3b0");

    public static Figure ThornBow => field ??= Bow();

    public static Figure PatientBow => field ??= Bow("Patient bow", "#e8dcc0", "#7a3ab8");

    public static Figure PeelKnife => field ??= Figure.Solid("Peel knife", b =>
    {
        // Lathe takes pairs of radius and height above At. This handle runs from -0.07 to 0.07,
        // just where the blade on the next line begins, so move both together.
        b.Paint(PaleWood).At(0, -0.07f).Lathe(6, (0.026f, 0), (0.03f, 0.07f), (0.024f, 0.14f));
        b.Paint("#dbe6f7", 1).At(0, 0.07f).Ridge(0.03f, (0, 0.02f), (0.03f, 0.2f), (-0.035f, 0), (0.04f, 0), (0.075f, 0.14f), (0.05f, 0.31f), (-0.02f, 0.18f));
    }, 0.9f, 1.05f);

    public static Figure Hatchet => field ??= Figure.Solid("Hatchet", b =>
    {
        b.Paint(PaleWood).At(0, -0.16f).Lathe(6, (0.028f, 0), (0.026f, 0.5f));
        b.Paint("#c4453f").At(0, -0.1f).Lathe(6, (0.034f, 0), (0.034f, 0.1f));
        // One-sided, unlike the axe: x runs from -0.05 to 0.22, so the short end passes through
        // the handle and comes out behind it as a blunt back.
        b.Paint(Steel, 0.8f).At(0.02f, 0.28f)
            .Slab(0.05f, 0.014f, (-0.07f, -0.045f), (0.06f, -0.06f), (0.17f, -0.13f), (0.2f, 0), (0.17f, 0.12f), (0.06f, 0.06f), (-0.07f, 0.045f));
    }, 0.88f, 1.06f);

    /// <summary>A bell on a handle.</summary>
    public static Figure BellMace => field ??= Ringing("Bell mace", "#f0b23c", "#b8742c");

    public static Figure ChoirMace => field ??= Ringing("Choir mace", "#9fd8e8", "#4f8fb0");

    public static Figure Pick => field ??= Digging("Pick", Wood, "#c4cfe4");

    public static Figure QuarryPick => field ??= Digging("Quarry pick", DarkWood, "#e0913c");

    public static Figure Halberd => field ??= Figure.Solid("Halberd", b =>
    {
        b.Paint(DarkWood).At(0, -0.6f).Lathe(6, (0.028f, 0), (0.03f, 1.7f));
        b.Paint("#e2413f").At(0, 0.82f).Lathe(7, (0.05f, 0), (0.09f, -0.12f), (0.05f, 0.03f));
        // The shaft ends at -0.6 + 1.7 = 1.1. The point starts at 1.08, so the 0.02 of overlap
        // hides the joint.
        b.Paint("#eef4ff", 1).At(0, 1.08f).Ridge(0.05f, (0, 0.02f), (0, 0.3f), (-0.05f, 0), (0.05f, 0), (0.04f, 0.14f), (0, 0.4f), (-0.04f, 0.14f));
        b.Paint(Steel, 0.8f).At(0.03f, 0.98f)
            .Slab(0.05f, 0.014f, (0, -0.07f), (0.12f, -0.1f), (0.24f, -0.17f), (0.28f, 0.02f), (0.2f, 0.17f), (0.1f, 0.08f), (0, 0.07f));
        // A tube point is x, y, z and radius. With an empty At they count from the grip, and the
        // last radius of 0 draws the hook to a tip.
        b.Paint(Steel, 0.8f).At().Tube(5, (0, 0.98f, 0, 0.04f), (-0.14f, 0.96f, 0, 0.03f), (-0.24f, 0.88f, 0, 0));
    }, 0.85f, 1.06f);

    public static Figure Ladle => field ??= Figure.Solid("Ladle", b =>
    {
        b.Paint(DarkWood).At(0, -0.3f).Lathe(6, (0.03f, 0), (0.034f, 0.5f));
        b.Paint("#d5deee", 1).At(0, 0.2f).Lathe(6, (0.026f, 0), (0.03f, 0.62f));
        // Has no Paint, so it takes the metal of the stem above. The profile goes out along the
        // underside and back along the inside, from radius 0 to radius 0, which gives the bowl a
        // wall with a closed bottom.
        b.At(0, 0.94f, 0.1f, 70).Lathe(10, (0, -0.14f), (0.13f, -0.1f), (0.19f, 0.02f), (0.165f, 0.02f), (0.1f, -0.06f), (0, -0.09f));
    }, 0.85f, 1.06f);

    public static Figure Torch => field ??= Figure.Solid("Torch", b =>
    {
        b.Paint(DarkWood).At(0, -0.35f).Lathe(6, (0.03f, 0), (0.045f, 0.95f));
        b.Paint(Gold, 0.8f).At(0, 0.55f).Lathe(8, (0.05f, 0), (0.12f, 0.12f), (0.1f, 0.12f));
        // The flames start at 0.62, below the rim of the cup at 0.55 + 0.12 = 0.67, so that no gap
        // shows under them.
        CreatureModels.Fire(b, 0, 0.62f, 0, 0.85f);
    }, 0.85f, 1.06f);

    public static Figure Tray => field ??= Figure.Solid("Tray", b =>
    {
        // The quarter turn stands the tray upright, facing along z. The ring below stands that way
        // without a turn, whereas in Plates the tray lies flat and the rings are turned.
        b.Paint("#d5deee", 1).At(0, 0, 0, 90).Lathe(14, (0.22f, -0.014f), (0.28f, 0.014f), (0.26f, 0.03f), (0.21f, 0));
        b.Paint(Gold, 0.9f).At(0, 0, 0.02f).Ring(0.265f, 0.265f, 0.018f, 16, 4);
    }, 0.9f, 1.06f);

    /// <summary>What a footman throws, piled on a tray that is seen from afar.</summary>
    public static Figure Plates => field ??= Figure.Solid("Plates", b =>
    {
        b.Paint("#8a93ac", 1).At().Lathe(14, (0.34f, -0.014f), (0.42f, 0.014f), (0.4f, 0.03f), (0.32f, 0));
        b.Paint(Gold, 0.9f).At(0, 0.02f, 0, 90).Ring(0.4f, 0.4f, 0.026f, 16, 4);
        // The plates stand at 0.04, 0.1 and 0.16. The top one ends at 0.16 + 0.04 = 0.2, the
        // height of the red ring below; another count or spacing has to move that ring too.
        for (var i = 0; i < 3; i++)
            b.Paint("#ffffff", 0.6f).At(0, 0.04f + i * 0.06f).Lathe(12, (0.14f, 0), (0.29f, 0.03f), (0.27f, 0.04f), (0, 0.03f));
        b.Paint("#e2362e").At(0, 0.2f, 0, 90).Ring(0.2f, 0.2f, 0.016f, 12, 4);
    }, 0.9f, 1.06f);

    private static Figure Lamp(string name, string wood, string metal, string light) => Figure.Solid(name, b =>
    {
        // The shaft bends forward at the top and ends at x = 0.2. The three lamp parts below
        // repeat that 0.2, so they must follow if the hook moves.
        b.Paint(wood).At().Tube(6, (0, -0.55f, 0, 0.028f), (0.01f, -0.1f, 0, 0.034f), (-0.01f, 0.35f, 0, 0.032f),
            (0, 0.62f, 0, 0.034f), (0.07f, 0.86f, 0, 0.03f), (0.2f, 0.92f, 0, 0.02f));
        b.Paint(Gold, 0.8f).At(0, 0.34f).Lathe(7, (0.044f, 0), (0.048f, 0.05f));
        // The foot takes the gold of the band before it; a Paint put between the two would
        // recolour it.
        b.At(0, -0.55f).Lathe(6, (0.02f, -0.04f), (0.036f, 0.04f));
        b.Paint(metal, 0.7f).At(0.2f, 0.77f).Lathe(7, (0.1f, 0), (0.1f, 0.02f), (0.025f, 0.12f));
        // The glass reaches from 0.6 to 0.78. It goes 0.01 into the cap, which begins at 0.77, and
        // slightly into the base, which ends at 0.605, so the lamp has no open seams.
        b.Paint(light, 0.3f, 0.95f).At(0.2f, 0.6f).Lathe(7, (0.055f, 0), (0.088f, 0.07f), (0.08f, 0.18f));
        b.Paint(metal, 0.7f).At(0.2f, 0.575f).Lathe(7, (0.03f, -0.04f), (0.082f, 0), (0.07f, 0.03f));
    }, 0.85f, 1.05f);

    private static Figure Digging(string name, string wood, string metal) => Figure.Solid(name, b =>
    {
        b.Paint(wood).At(0, -0.25f).Lathe(6, (0.03f, 0), (0.034f, 0.85f));
        b.Paint(Iron, 0.6f).At(0, 0.55f).Box(0.1f, 0.12f, 0.09f, 0.02f);
        // Only the arm on the positive side is described; Both adds its counterpart. The arm
        // begins at x = 0.02, inside the iron block, which hides where the two meet.
        b.Both(q => q.Paint(metal, 0.9f).At().Tube(5, (0.02f, 0.56f, 0, 0.045f), (0.2f, 0.54f, 0, 0.035f), (0.36f, 0.44f, 0, 0)));
    }, 0.85f, 1.08f);

    private static Figure Ringing(string name, string bell, string dark) => Figure.Solid(name, b =>
    {
        b.Paint(DarkWood).At(0, -0.25f).Lathe(6, (0.036f, 0), (0.042f, 0.8f));
        b.Paint(Leather).At(0, -0.13f).Lathe(6, (0.05f, 0), (0.05f, 0.22f));
        // The wall rises from the open mouth at 0.48 to radius 0 at 0.83, which closes the crown.
        // The ring on top has its centre at 0.87 and reaches down to it.
        b.Paint(bell, 0.9f).At(0, 0.48f).Lathe(11, (0.22f, 0), (0.225f, 0.03f), (0.16f, 0.1f), (0.14f, 0.24f), (0.1f, 0.32f), (0, 0.35f));
        // The band has to stay wider than the bell at its height. At 0.58 the wall is about 0.16
        // and the band about 0.17; a smaller radius would vanish inside.
        b.Paint(dark, 0.6f).At(0, 0.56f).Lathe(11, (0.178f, 0), (0.168f, 0.035f));
        // The clapper reaches down to 0.47 - 0.07 = 0.4, below the mouth at 0.48, and can
        // therefore be seen from the side.
        b.Paint(dark, 0.6f).At(0, 0.47f).Ball(0.07f, 0.07f, 0.07f, 7, 4);
        b.Paint(bell, 0.9f).At(0, 0.87f).Ring(0.045f, 0.05f, 0.018f, 8, 4);
    }, 0.85f, 1.08f);
}
