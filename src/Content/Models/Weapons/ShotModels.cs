using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What flies: its middle at the origin, its tip along +z.</summary>
internal static class ShotModels
{
    public static Figure LampBolt => field ??= Bolt("Lamp bolt", "#ffc44a", "#fff3b0", 1);

    public static Figure ChargedBolt => field ??= Bolt("Charged bolt", "#ff8a2c", "#fff3b0", 1.5f);

    public static Figure GlintRay => field ??= Bolt("Glint ray", "#5fe4ff", "#ffffff", 1.2f);

    public static Figure RingSpark => field ??= Orb("Ring spark", "#ff9a3c", "#fff0a0", 0.15f);

    public static Figure WeavingDust => field ??= Orb("Weaving dust", "#a89ac8", "#e8e0ff", 0.17f);

    public static Figure Cinder => field ??= Rock("Cinder", "#5a2f34", "#ff7a1e");

    public static Figure FrostMeteor => field ??= Rock("Frost meteor", "#4f86b0", "#b8f6ff");

    public static Figure LightningMeteor => field ??= Rock("Lightning meteor", "#5a4f80", "#ffe23f");

    public static Figure Arrow => field ??= Along("Thorn arrow", WeaponModels.Arrow, -0.35f);

    public static Figure PeelKnife => field ??= Along("Flying knife", WeaponModels.PeelKnife, -0.1f);

    public static Figure Hatchet => field ??= Along("Flying hatchet", WeaponModels.Hatchet, -0.1f);

    public static Figure Tray => field ??= Figure.Solid("Flying tray", b => b.Add(WeaponModels.Tray, Matrix4x4.CreateRotationX(MathF.PI / 2)), 1, 1);

    public static Figure Thorn => field ??= Figure.Solid("Thorn", b => b.Group(0, 0, -0.2f, 90, 0, 0, 1, q =>
    {
        q.Paint("#8fc23c", 0.3f).Lathe(5, (0, 0), (0.07f, 0.1f), (0.04f, 0.26f), (0, 0.46f));
        q.Paint("#c8503c", 0.3f, 0.3f).At(0, 0.3f).Lathe(5, (0.036f, 0), (0, 0.17f));
    }), 1, 1);

    public static Figure Dart => field ??= Figure.Solid("Dart", b => b.Group(0, 0, -0.2f, 90, 0, 0, 1, q =>
    {
        q.Paint(Iron, 0.5f).Lathe(5, (0.018f, 0), (0.018f, 0.32f));
        q.Paint("#ff5a48", 0.3f, 0.3f).At(0, 0.3f).Lathe(5, (0.045f, 0), (0, 0.15f));
        for (var i = 0; i < 2; i++)
            q.Paint("#e2413f").At(0, 0.04f, 0, 0, i * 90).Ridge(0.015f, (0, -0.04f), (0, 0.05f), (-0.06f, -0.05f), (0.06f, -0.05f), (0.05f, 0.05f), (0, 0.08f), (-0.05f, 0.05f));
    }), 1, 1);

    public static Figure SporePod => field ??= Figure.Solid("Spore pod", b =>
    {
        b.Paint("#8fd14a", 0.4f).Ball(0.17f, 0.17f, 0.17f, 8, 5);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var up = 1 - i / 4f;
            b.Paint("#c8ff6a", 0.2f, 0.7f).At(sin * 0.14f, up * 0.14f, cos * 0.14f).Ball(0.045f, 0.045f, 0.045f, 5, 3);
        }
    }, 0.85f, 1.1f);

    public static Figure FuseBomb => field ??= Figure.Solid("Fuse bomb", b =>
    {
        b.Paint("#3a3148", 0.8f).Ball(0.19f, 0.19f, 0.19f, 9, 6);
        b.Paint(Iron, 0.6f).At(0, 0.16f).Lathe(7, (0.07f, 0), (0.07f, 0.06f));
        b.Paint(PaleWood).At().Tube(4, (0, 0.2f, 0, 0.018f), (0.03f, 0.29f, 0, 0.016f), (0.1f, 0.33f, 0, 0.014f));
        b.Paint("#ffd84a", 0, 1).At(0.12f, 0.34f).Lathe(5, (0, -0.05f), (0.05f, 0), (0, 0.09f));
        b.Paint("#c4453f").At().Lathe(9, (0.193f, -0.025f), (0.193f, 0.025f));
    }, 0.85f, 1.08f);

    private static Figure Along(string name, Figure weapon, float back) =>
        Figure.Solid(name, b => b.Add(weapon, Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0, back)), 1, 1);

    private static Figure Bolt(string name, string colour, string core, float size) => Figure.Solid(name, b => b.Group(0, 0, -0.16f * size, 90, 0, 0, size, q =>
    {
        q.Paint(colour, 0, 0.9f).Lathe(6, (0, -0.14f), (0.07f, 0.08f), (0.075f, 0.16f), (0, 0.36f));
        q.Paint(core, 0, 1).At(0, 0.13f, -0.045f).Lathe(6, (0, -0.08f), (0.05f, 0.02f), (0, 0.15f));
    }), 1, 1);

    private static Figure Orb(string name, string colour, string core, float size) => Figure.Solid(name, b =>
    {
        b.Paint(colour, 0.3f, 0.75f).Ball(size, size, size, 8, 5);
        b.Paint(core, 0, 1).At(0, size * 0.5f).Ball(size * 0.62f, size * 0.6f, size * 0.62f, 7, 4);
    }, 1, 1);

    private static Figure Rock(string name, string stone, string glow) => Figure.Solid(name, b =>
    {
        b.Grain = 0.14f;
        b.Paint(stone).Ball(0.3f, 0.28f, 0.31f, 7, 5);
        b.Grain = 0.05f;
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var up = 1 - i / 4.5f;
            var round = MathF.Sqrt(Math.Max(0.05f, 1 - up * up));
            b.Paint(glow, 0, 1).At(sin * round * 0.27f, up * 0.25f, cos * round * 0.27f, i * 40, i * 137).Box(0.13f, 0.07f, 0.09f, 0.02f);
        }
    }, 0.9f, 1.1f);
}
