
/*
 * Builds the flying shots and the links of a chain, each made when its property is first read and
 * then shared. Most shapes are drawn upright along y, as a lathe makes them, and then turned by 90
 * degrees about x, which brings their tip to +z. Plain and charged shots share one method and
 * differ in size, and for bolts also in colour. Shots made from weapons reuse the weapon's own
 * mesh, so a change to the weapon shows in flight too.
 */
namespace Quendal.Content;

/// <summary>What flies: its middle at the origin, its tip along +z.</summary>
internal static class ShotModels
{
    public static Figure LampBolt => field ??= Bolt("Lamp bolt", "#ffc44a", "#fff3b0", 1.6f);

    public static Figure ChargedBolt => field ??= Bolt("Charged bolt", "#ff8a2c", "#fff3b0", 2.4f);

    public static Figure Ore => field ??= Crystal("Ore", 1.5f);

    public static Figure ChargedOre => field ??= Crystal("Charged ore", 2.4f);

    public static Figure Peal => field ??= Waves("Peal", 1.25f);

    public static Figure ChargedPeal => field ??= Waves("Charged peal", 2.4f);

    /// <summary>Runs through shots that pass through their targets.</summary>
    public static Figure Needle => field ??= Figure.Solid("Needle", b => b.At(0, 0, -0.55f, 90).Paint("#f4fbff", 1, 0.8f)
        .Lathe(5, (0, 0), (0.035f, 0.12f), (0.05f, 1.05f), (0.085f, 1.1f), (0, 1.5f)), 1, 1);

    /// <summary>A link of a chain of light, half a metre long, and one through which fire has run.</summary>
    public static Figure Link => field ??= MakeLink("Link", "#c79aff");

    public static Figure HotLink => field ??= MakeLink("Hot link", "#ff4a1c");

    public static Figure Cinder => field ??= Rock("Cinder", "#5a2f34", "#ff7a1e");

    /// <summary>From the court's banquet, with one candle.</summary>
    public static Figure Tart => field ??= Figure.Solid("Tart", b =>
    {
        b.Paint("#e8b060", 0.2f).At(0, -0.12f).Lathe(12, (0.2f, 0), (0.34f, 0.2f), (0.36f, 0.24f), (0.3f, 0.24f));
        b.Paint("#d02858", 0.8f).At(0, 0.1f).Lathe(12, (0.31f, 0), (0.2f, 0.06f));
        b.Paint("#fff4e4", 0.3f).At(0, 0.16f).Ball(0.14f, 0.1f, 0.14f, 9, 5);
        b.Paint("#c46aff", 0, 1).At(0, 0.3f).Ball(0.06f, 0.12f, 0.06f, 7, 5);
    });

    public static Figure FrostMeteor => field ??= Rock("Frost meteor", "#4f86b0", "#b8f6ff");

    public static Figure LightningMeteor => field ??= Rock("Lightning meteor", "#5a4f80", "#ffe23f");

    public static Figure Arrow => field ??= Along("Thorn arrow", WeaponModels.Arrow, -0.35f);

    public static Figure PeelKnife => field ??= Along("Flying knife", WeaponModels.PeelKnife, -0.1f);

    public static Figure Hatchet => field ??= Along("Flying hatchet", WeaponModels.Hatchet, -0.1f);

    public static Figure Pick => field ??= Along("Flying pick", WeaponModels.Pick, -0.3f);

    /// <summary>
    /// The order of the product matters: the weapon is first turned to +z, then moved back along
    /// it. The other way round, the shift would be turned as well and end up vertical. The arrow,
    /// 0.75 long and moved by -0.35, reaches from -0.35 to 0.4.
    /// </summary>
    private static Figure Along(string name, Figure weapon, float back) =>
        Figure.Solid(name, b => b.Add(weapon, Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0, back)), 1, 1);

    /// <summary>
    /// The shift brings the widest ring, at 0.16 along the bolt, to the origin, and grows with size
    /// because a group's offset is not scaled with its content.
    /// </summary>
    private static Figure Bolt(string name, string colour, string core, float size) => Figure.Solid(name, b => b.Group(0, 0, -0.16f * size, 90, 0, 0, size, q =>
    {
        q.Paint(colour, 0, 0.9f).Lathe(6, (0, -0.14f), (0.07f, 0.08f), (0.075f, 0.16f), (0, 0.36f));
        // After the turn, local -z points up, so the core bulges out of the bolt's upper side,
        // where it is seen from above.
        q.Paint(core, 0, 1).At(0, 0.13f, -0.045f).Lathe(6, (0, -0.08f), (0.05f, 0.02f), (0, 0.15f));
    }), 1, 1);

    private static Figure Crystal(string name, float size) => Figure.Solid(name, b => b.Group(0, 0, -0.1f * size, 90, 0, 0, size, q =>
    {
        q.Paint("#18c4dc", 0.6f, 0.85f).Lathe(4, (0, -0.2f), (0.12f, 0.02f), (0, 0.36f));
        // Turned by 45 degrees against the outer crystal, so that its corners come through the
        // middles of the flat sides; unturned, it would be hidden inside.
        q.Paint("#d8ffff", 0, 1).At(0, 0.02f, 0, 0, 45).Lathe(4, (0, -0.1f), (0.085f, 0.04f), (0, 0.24f));
        q.Both(side => side.Paint("#5cecff", 0.6f, 0.9f).At(0.12f, -0.14f, 0, 0, 0, -18).Lathe(4, (0, -0.12f), (0.045f, 0), (0, 0.14f)));
    }), 1, 1);

    /// <summary>The sound of a bell: rings that narrow towards the tip.</summary>
    private static Figure Waves(string name, float size) => Figure.Solid(name, b => b.Group(0, 0, 0, 0, 0, 0, size, q =>
    {
        // A ring already faces along z, so this group needs no turn, unlike the bolt's.
        q.Paint("#8f9cff", 0, 0.95f).At(0, 0, -0.16f).Ring(0.25f, 0.25f, 0.028f, 14, 4);
        q.Paint("#c4ccff", 0, 1).At().Ring(0.18f, 0.18f, 0.032f, 12, 4);
        q.Paint("#ffffff", 0, 1).At(0, 0, 0.15f).Ring(0.1f, 0.1f, 0.036f, 10, 4);
    }), 1, 1);

    private static Figure Rock(string name, string stone, string glow) => Figure.Solid(name, b =>
    {
        // Grain holds for what is drawn after it: rough for the stone, finer for the glowing
        // patches.
        b.Grain = 0.14f;
        b.Paint(stone).Ball(0.3f, 0.28f, 0.31f, 7, 5);
        b.Grain = 0.05f;
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var up = 1 - i / 4.5f;
            // The patches wind down from the top, 2.4 radians (about 137 degrees) apart. At i = 0
            // up is 1 and the true radius 0; the floor of 0.05 gives 0.22 instead, which puts the
            // first patch slightly off the axis.
            var round = MathF.Sqrt(Math.Max(0.05f, 1 - up * up));
            b.Paint(glow, 0, 1).At(sin * round * 0.27f, up * 0.25f, cos * round * 0.27f, i * 40, i * 137).Box(0.13f, 0.07f, 0.09f, 0.02f);
        }
    }, 0.9f, 1.1f);

    private static Figure MakeLink(string name, string colour) => Figure.Solid(name, b =>
    {
        const float thick = 0.055f;
        // The last point repeats the first, which closes the loop.
        b.Paint(colour, 0, 1).Tube(
            6, (0.14f, 0, -0.14f, thick), (0.14f, 0, 0.14f, thick), (0, 0, 0.28f, thick), (-0.14f, 0, 0.14f, thick), (-0.14f, 0, -0.14f, thick),
            (0, 0, -0.28f, thick), (0.14f, 0, -0.14f, thick));
    });
}
