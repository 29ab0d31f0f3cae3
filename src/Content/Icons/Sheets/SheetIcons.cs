namespace Quendal.Content;

/// <summary>The pictures by the numbers in the sheets' icon columns. A number nobody drew shows a question mark.</summary>
internal static partial class SheetIcons
{
    private const float WeaponInk = 0.038f;

    public static Sprite Product(int id) => Products.Get(id)!;

    public static Sprite PowerUp(int id) => PowerUps.Get(id)!;

    /// <summary>A second icon, small, in the lower right corner.</summary>
    public static Sprite With(Sprite ground, Sprite mark, IconTint tint = default) =>
        IconPaint.Compose($"{ground}, {mark}", new IconPart(ground, 29, 29, 0.94f) { Tint = tint }, new IconPart(mark, 47, 47, 0.54f));

    /// <summary>An emblem on a token or a plate.</summary>
    private static Sprite On(Sprite ground, Sprite emblem, IconTint tint = default) =>
        IconPaint.Compose($"{emblem} on {ground}", new IconPart(ground) { Tint = tint }, new IconPart(emblem, 32, 31, 0.62f));

    public static Sprite Tinted(Sprite icon, float hue, float paler = 0, float darker = 0) =>
        IconPaint.Compose($"{icon} {hue}", new IconPart(icon) { Tint = new IconTint(hue, paler, darker) });

    /// <summary>A weapon from the lower left to the upper right, made stouter: as it is held, it is too thin for a tile.</summary>
    private static Sprite Arm(Figure weapon, float yaw = 0, float stouter = 1.6f) =>
        StillLife.Of(weapon.Name, 12, b => b.Add(weapon, Leaning(43, yaw, stouter)), WeaponInk);

    /// <summary>Thrown weapons come in twos, fanned out.</summary>
    private static Sprite Pair(Figure weapon, float apart, float stouter) => StillLife.Of(weapon.Name, 12, b => b
        .Add(weapon, Leaning(-4, 180, stouter) * Matrix4x4.CreateTranslation(-apart, apart * 0.7f, -0.07f))
        .Add(weapon, Leaning(38, 180, stouter)), WeaponInk);

    /// <summary>A staff with most of its shaft pushed together, so that its lamp is large enough to be seen.</summary>
    private static Sprite LampHead(Figure staff) => StillLife.Of(staff.Name, 12, b =>
    {
        const float Neck = 0.5f;
        var shortened = new MeshBuilder().Stand(staff, 0, 0).Warp(point => point.Y < Neck ? point with { Y = Neck + (point.Y - Neck) * 0.4f } : point);
        b.Add(shortened.ToMesh(), Leaning(14, 0, 1.35f));
    }, WeaponInk);

    private static Matrix4x4 Leaning(float degrees, float yaw, float stouter) => Matrix4x4.CreateScale(stouter, 1, stouter)
        * Matrix4x4.CreateRotationY(float.DegreesToRadians(yaw)) * Matrix4x4.CreateRotationZ(float.DegreesToRadians(-degrees));

    /// <summary>A hero: the face in a medallion of the hero's colour.</summary>
    private static Sprite Medallion(int portrait, string color) => Framed(portrait, "E(32,32,31,31)", "E(32,32,26,26)", color, 0.84f);

    private static Sprite HeroCard(int portrait, string color) => IconPaint.Compose($"card of {portrait}",
        new IconPart(Framed(portrait, "R(8,1,48,62,7)", "R(12,5,40,45,4)", color, 0.68f, 27), Size: 0.96f, Turn: -6),
        new IconPart(Icons.Star, 34, 53, 0.27f, -6));

    private static Sprite Framed(int portrait, string frame, string window, string color, float size, float y = 32)
    {
        var face = IconPaint.Compose($"face {portrait}", new IconPart(HeroFaces.All.Get(portrait)!, 32, y, size));
        var ground = IconPaint.Sprite($"frame of {portrait}", $"#ffc43a {frame}|{color} {window}");
        return IconPaint.Compose($"{face}, framed", new IconPart(ground), new IconPart(IconPaint.Cut(face, window)));
    }

    /// <summary>A hero's skin: the whole figure.</summary>
    private static Sprite Dress(Figure hero) =>
        new Portrait(hero) { Yaw = 18, Pose = "head s1.15; armL z28; armR z-28; legL z8; legR z-8" }.Inked(hero.Name, StillLife.TileInk);

    private static Sprite Chest(int productId) => TownChest.Of(productId)!.Picture;
}
