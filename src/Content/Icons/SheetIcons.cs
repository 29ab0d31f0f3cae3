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

    /// <summary>A weapon as its model looks.</summary>
    private static Sprite Arm(string name, Figure figure) => new Portrait(figure) { Roll = -38, Yaw = 15 }.ToSprite(name, 73);

    private static Sprite Face(string name, Figure figure) =>
        new Portrait(figure) { Centre = new Vector3(0, 1.3f, 0), Size = 1.1f, Yaw = 20 }.ToSprite(name, 73);
}
