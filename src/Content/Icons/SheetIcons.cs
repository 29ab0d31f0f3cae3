namespace Quendal.Content;

/// <summary>The pictures by the numbers in the sheets' icon columns. A number nobody drew shows a question mark.</summary>
internal static partial class SheetIcons
{
    public static Sprite Product(int id) => Products.Get(id)!;

    public static Sprite PowerUp(int id) => PowerUps.Get(id)!;

    public static Sprite Talent(int id) => Talents.Get(id)!;

    public static Sprite Perk(int id) => Perks.Get(id)!;

    public static Sprite Curse(int id) => Curses.Get(id)!;

    public static Sprite Ability(int id) => Abilities.Get(id)!;

    public static Sprite Booster(int id) => Boosters.Get(id)!;

    /// <summary>What makes a dungeon harder.</summary>
    public static Sprite AdventureBooster(int id) => AdventureBoosters.Get(id)!;

    /// <summary>A second icon, small, in the lower right corner.</summary>
    private static Sprite With(Sprite ground, Sprite mark, IconTint tint = default) =>
        IconPaint.Compose($"{ground}, {mark}", new IconPart(ground, 29, 29, 0.94f) { Tint = tint }, new IconPart(mark, 47, 47, 0.54f));

    /// <summary>On a token or a plate.</summary>
    private static Sprite On(Sprite ground, Sprite emblem, IconTint tint = default, float size = 0.62f) =>
        IconPaint.Compose($"{emblem} on {ground}", new IconPart(ground) { Tint = tint }, new IconPart(emblem, 32, 31, size));

    private static Sprite Tinted(Sprite icon, float hue, float paler = 0, float darker = 0) =>
        IconPaint.Compose($"{icon} {hue}", new IconPart(icon) { Tint = new IconTint(hue, paler, darker) });

    /// <summary>A weapon from the lower left to the upper right, made stouter: as it is held, it is too thin for a tile.</summary>
    private static Sprite Arm(Figure weapon, float yaw = 0, float stouter = 1.45f, float lean = 0.75f) => StillLife.Of(weapon.Name, 12, b => b.Add(weapon,
        Matrix4x4.CreateScale(stouter, 1, stouter) * Matrix4x4.CreateRotationY(float.DegreesToRadians(yaw)) * Matrix4x4.CreateRotationZ(-lean)), 0.032f);

    private static Sprite Face(int portrait) => HeroFaces.All.Get(portrait)!;

    private static Sprite Chest(int productId) => TownChest.Of(productId)!.Picture;
}
