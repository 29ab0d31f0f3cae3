using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

internal static partial class SheetIcons
{
    /// <summary>What equipment is worn as, by <see cref="ItemType"/>; pale, to lie on the colour of any rarity.</summary>
    public static SpriteStorage ItemTypes => field ??= new()
    {
        [(int)ItemType.MeleeWeapon] = Pale(Icons.Sword),
        [(int)ItemType.RangedWeapon] = Pale(Icons.Bow),
        [(int)ItemType.Armor] = Pale(Icons.Plate),
        [(int)ItemType.Helmet] = Pale(Icons.Hero),
        [(int)ItemType.Ring] = Pale(Icons.Ring),
        [(int)ItemType.Amulet] = Pale(Icons.Amulet),
        [(int)ItemType.Boots] = Pale(Icons.Boots),
    };

    private static Sprite Pale(Sprite icon) => Tinted(icon, 0, 1, -0.6f);
}
