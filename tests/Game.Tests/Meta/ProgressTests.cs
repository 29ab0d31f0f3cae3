/*
 * Plays a first account through changes to its levels, equipment, heroes, perks and boosts,
 * gathers them into a save, and expects a second account opened from that save to show the same.
 * The save goes through its serialised bytes on the way. The first account is closed before the
 * second opens, and Gather has to run while its services are still alive.
 */
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Meta;

/// <summary>What a new player has, and that all of it comes back after the game was closed.</summary>
public sealed class ProgressTests
{
    [Fact]
    public void Progress_survives_the_end_of_the_game()
    {
        SaveBinaryData save = new();
        using (var before = new Account())
        {
            Assert.Equal(1001001, Assert.Single(before.Inventory.Equipments.Value).ID);
            before.Products.AddProduct(ProductID.XPAccount, 100_000);
            before.Levels.LevelUp();
            before.Inventory.ChangeEquipmentSorting();
            // Done while the starting piece is alone in the inventory; once the weapon is added
            // below, index 0 might be another piece.
            before.Inventory.Equipments.Value[0].Level = 12;
            var worn = before.Get<EquipService>();
            // Unequip takes the piece out of its slot and returns it, so it must be added to the
            // inventory to be found there later.
            before.Inventory.Add(worn.Unequip(EquipLayer.RangedWeapon));
            worn.Slots[EquipLayer.MeleeWeapon]!.Level = 3;
            before.Heroes.Unlock(2);
            before.Heroes.SelectHero(2);
            before.Heroes.SelectHeroSkin(2, 1);
            before.Get<PlayerPerksService>().UpgradePerk(before.Get<PlayerPerksService>().Perks[3]);
            before.Get<DropBoostService>().Add(7, 0.5f, 2);
            SavedServices.Gather(save, before.Services);
        }

        // A new object filled from the bytes, so that a value which serialising leaves out is
        // missing here too.
        SaveBinaryData loaded = new();
        loaded.Load(save.Serialize());
        using var after = new Account(loaded);

        Assert.Equal((1, 100_000), (after.Levels.CurrentLevel, after.Levels.Experiences));
        Assert.Equal(save.ProductsCount, after.Products.GetAllProductsCount());
        Assert.Equal(
            [(1001001, 12, ItemRarity.Uncommon), (1001005, 0, ItemRarity.Common)],
            after.Inventory.Equipments.Value.Select(item => (item.ID, item.Level, item.Rarity)));
        Assert.Equal(EquipmentSortTypes.Item, after.Inventory.EquipmentSortType.Value);
        var (layer, weapon) = Assert.Single(after.Get<EquipService>().Slots);
        Assert.Equal((EquipLayer.MeleeWeapon, 1001002, 3), (layer, weapon!.ID, weapon.Level));
        Assert.Equal((2, 1, false), (after.Heroes.SelectedHeroID, after.Heroes.SelectedHero.Value!.SkinID, after.Heroes.SelectedHero.Value.Locked.Value));
        Assert.Equal(save.PlayerPerkLevels, after.Get<PlayerPerksService>().GetPlayerPerkLevels());
        // Makes sure that the comparison above had a bought perk in it. Rank 0 is the one to
        // watch, as it equals the default of an int.
        Assert.Contains(0, save.PlayerPerkLevels.Values);
        Assert.Equal(0.5f, after.Get<DropBoostService>().GetChance(7));
    }
}
