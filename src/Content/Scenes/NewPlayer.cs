using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>What a new player starts with.</summary>
internal static class NewPlayer
{
    public const int HeroID = 1;

    /// <summary>The first hero, and the default skin of each hero.</summary>
    private const int Lamplighter = 3001, LamplighterClothes = 3101, DelverClothes = 3201, BellringerRobe = 3301;

    private const int GuildSword = 1001002, LampStaff = 1001005;

    public static List<ProductStack> Products =>
    [
        new(Lamplighter, 1), new(LamplighterClothes, 1), new(DelverClothes, 1), new(BellringerRobe, 1), new(ProductID.Coins, 150), new(ProductID.Gems, 30),
    ];

    public static Dictionary<EquipLayer, ItemStack> Worn => new() { [EquipLayer.MeleeWeapon] = new(GuildSword), [EquipLayer.RangedWeapon] = new(LampStaff) };

    /// <summary>A drop boost for the first two pieces of equipment, so that the first run brings some.</summary>
    public static List<DropBoost> Luck => [new() { ProductID = ProductID.RandomEquipItem, DropChance = 0.3f, SuccessfulRollCount = 2 }];

    /// <summary>A better item, to be equipped in the first tutorial.</summary>
    public static List<ItemStack> Bag => [new(EquipTutorialPart.ItemID, rarity: EquipTutorialPart.Rarity)];
}
