/*
 * Checks which slots equipment goes to and how the bonuses of worn items and sets add up. No
 * account is needed: the constructor registers a small BonusStorage in the container and builds an
 * EquipService whose design knows a single set. Item builds the pieces by hand with identical
 * values at each level, so differences in the results come from rarity, slot or set alone.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class EquipTests : IDisposable
{
    private const int Set = 5;

    private readonly TestHost _host = new();
    private readonly EquipService _equip;

    public EquipTests()
    {
        Workflow.Instance.DIContainer.Set(new BonusStorage
        {
            Bonuses =
            [
                new() { Type = BonusType.HealthIncrement },
                new() { Type = BonusType.ArmorIncrement },
                new() { Type = BonusType.Dodge, IsPercentValue = true },
            ],
        });
        // The first bonus counts from two pieces and the second is added from three: 7, then 7 +
        // 70 = 77.
        var set = new ItemSetBonusData { Bonus0 = BonusType.ArmorIncrement, Value0 = 7, Bonus1 = BonusType.ArmorIncrement, Value1 = 70 };
        _equip = new EquipService([], new ItemService(new GameDesignDatabase { ItemSetBonuses = { [Set] = set } }, new ItemFactory(new()), new([], [])));
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(ItemRarity.Common, 10, 0)]
    [InlineData(ItemRarity.Uncommon, 11, 0.5f)]
    [InlineData(ItemRarity.Epic, 13, 0.5f)]
    [InlineData(ItemRarity.Artifact, 110, 0.5f)]
    public void Rarer_items_give_more_and_other_bonuses(ItemRarity rarity, float health, float dodge)
    {
        var item = Item(ItemType.Armor);
        _equip.Equip(item, EquipLayer.Armor);
        // The rarity changes while the item is worn, so bonuses taken over at the time of
        // equipping would be out of date.
        item.Rarity = rarity;
        Assert.Equal((health, dodge), (_equip.GetBonus(BonusType.HealthIncrement), _equip.GetBonus(BonusType.Dodge)));
        _equip.Unequip(EquipLayer.Armor);
        Assert.Equal(0, _equip.GetBonus(BonusType.HealthIncrement));
    }

    [Fact]
    public void Rings_find_the_free_hand()
    {
        EquipItem first = Item(ItemType.Ring), second = Item(ItemType.Ring), third = Item(ItemType.Ring);
        // The left hand is offered first, then the right. With both taken, the left is offered
        // again, for replacement; the third ring is therefore not put on.
        foreach (var (ring, layer) in new[] { (first, EquipLayer.RingLeft), (second, EquipLayer.RingRight), (third, EquipLayer.RingLeft) })
        {
            Assert.True(_equip.CanEquip(ring, out var slot));
            Assert.Equal(layer, slot);
            if (ring != third)
                _equip.Equip(ring, slot);
        }

        Assert.Equal([first, second], _equip.GetEquipedItemsOnCompatibleSlots(third));
        // Unequipping by item returns the layer it was on and clears the flag of that ring alone.
        Assert.Equal((EquipLayer.RingRight, false, true), (_equip.Unequip(second), second.IsEquiped.Value, first.IsEquiped.Value));
        Assert.False(_equip.CanEquip(Item(ItemType.Potion), out _));
    }

    [Fact]
    public void Pieces_of_a_set_help_each_other()
    {
        Wear(ItemType.Boots, 0);
        Wear(ItemType.Helmet, 7);
        Wear(ItemType.Armor, 77);

        _equip.Unequip(EquipLayer.Boots);
        // Two pieces are left, so the bonus for three is gone and the one for two stays.
        Assert.Equal((7, 2), (_equip.GetBonus(BonusType.ArmorIncrement), _equip.GetSetPiecesCount(Set)));

        void Wear(ItemType type, float armor)
        {
            _equip.Equip(Item(type, Set), EquipService.GetCompatibleSlots(type)[0]);
            // The pieces carry no armor of their own, so this value comes from the set alone.
            Assert.Equal(armor, _equip.GetBonus(BonusType.ArmorIncrement));
        }
    }

    /// <summary>Health in the first bonus, dodge in the second and much health in the last.</summary>
    private static EquipItem Item(ItemType type, int set = -1)
    {
        // A set of -1 means that the piece belongs to none.
        var data = new EquipItemData { ItemType = type, SetBonusID = set };
        var row = new EquipItemLevelData
        {
            Bonus0 = BonusType.HealthIncrement,
            Value0 = 10,
            Bonus1 = BonusType.Dodge,
            Value1 = 0.5f,
            Bonus6 = BonusType.HealthIncrement,
            Value6 = 100,
        };
        // The same row serves levels 0 to 10, so the level has no influence on the values.
        data.SetLevelsData([.. Enumerable.Repeat(row, 11)]);
        return new EquipItem(data, 0, ItemRarity.Common);
    }
}
