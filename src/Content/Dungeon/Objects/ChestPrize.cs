using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>
/// What lies on top in every chest of the campaign: a purse, or a piece for the place in which the hero is dressed worst, one rarity above what he has for
/// it. Whoever has the best that a difficulty gives finds another like it, which the smith can use.
/// </summary>
internal static class ChestPrize
{
    /// <summary>
    /// The first pack for whoever has the best, for each of Easy and Medium, Hard, and Nightmare; and the first of all others, whose tens digit is the type
    /// and the last one the rarity.
    /// </summary>
    private const int Spare = 600, Better = 610;

    /// <summary>In the order in which equal ones are served.</summary>
    private static readonly ItemType[] Types =
        [ItemType.RangedWeapon, ItemType.Armor, ItemType.MeleeWeapon, ItemType.Helmet, ItemType.Boots, ItemType.Amulet, ItemType.Ring];

    /// <param name="lid">A blue or purple chest holds no piece below Rare.</param>
    public static int Pack(DIContainer run, Rarity lid)
    {
        var data = run.Get<GameDesignDatabase>()!;
        var found = run.Get<DungeonInventory>()!.GetAll().Where(stack => data.EquipItems.ContainsKey(stack.ProductID));
        var owned = run.Get<EquipService>()!.Slots.Values.OfType<EquipItem>().Concat(run.Get<InventoryService>()!.Equipments.Value)
            .Select(item => (item.Data.ItemType, item.Rarity))
            .Concat(found.Select(stack => (data.EquipItems[stack.ProductID].ItemType, stack.Rarity)))
            .ToLookup(item => item.ItemType, item => item.Rarity);
        var type = Types.MinBy(Worst);
        var next = lid == Rarity.Common ? Worst(type) + 1 : (ItemRarity)Math.Max((int)Worst(type) + 1, (int)ItemRarity.Rare);
        var band = Math.Clamp(run.Get<MapDataModule>()!.CurrentDifficulty - 1, 0, 2);
        return next > ItemRarity.Rare + band ? Spare + band : Better + 10 * (int)type + (int)next;

        // a hero wears two rings, and nothing is worse than common
        ItemRarity Worst(ItemType type) => owned[type].OrderDescending().ElementAtOrDefault(EquipService.GetCompatibleSlots(type).Count - 1);
    }
}
