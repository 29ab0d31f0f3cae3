using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>The mark that an item, or a button that leads to it, carries on screens.</summary>
public enum ShowState { None, Count, ExcalationMark, New, Upgrade, Craft }

/// <summary>
/// Something the player has: a piece of equipment by itself, everything else as one item for all units of the product. Its events are raised whenever a value
/// is set, even if it is unchanged.
/// </summary>
internal abstract class BaseItem
{
    /// <summary>The highest rarity that can be reached by fusing, and that can be upgraded.</summary>
    protected const ItemRarity HighestUpgradable = FuseItemCraftingSystem.MaxSupportedRarity;

    protected BaseItem(int id, int level, ItemRarity rarity) => (ID, Level, Rarity) = (id, level, rarity);

    public event Action<BaseItem, int>? OnLevelChanged;

    public event Action<BaseItem, ItemRarity>? OnRarityChanged;

    public event Action<BaseItem, int>? OnCountChanged;

    public Guid GUID { get; } = Guid.NewGuid();

    public ObservableProperty<bool> PlacedInWorkbench { get; } = new();

    /// <summary>Does not fit what the workbench makes at present.</summary>
    public ObservableProperty<bool> InvalidForWorkbench { get; } = new();

    public ObservableProperty<ShowState> Badge { get; } = new();

    /// <summary>The product that the item is.</summary>
    public int ID { get; }

    public int Count
    {
        get;
        set
        {
            field = value;
            OnCountChanged?.Invoke(this, value);
        }
    } = 1;

    /// <summary>Counts from 0 and is shown from 1.</summary>
    public int Level
    {
        get;
        set
        {
            field = value;
            OnLevelChanged?.Invoke(this, value);
        }
    }

    public ItemRarity Rarity
    {
        get;
        set
        {
            field = value;
            OnRarityChanged?.Invoke(this, value);
        }
    }

    public abstract string Title { get; }

    public abstract string Description { get; }

    public abstract int IconID { get; }

    public abstract WeaponType WeaponType { get; }

    public abstract int DismantleLootpackID { get; }

    public abstract bool IsChest { get; }

    public virtual bool CanUpgrade => false;

    public bool CanIncreaseRarity => Rarity < HighestUpgradable;

    public void Upgrade() => Level++;

    public int GetMaxLevel() => GetMaxLevel(Rarity);

    public static int GetMaxLevel(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Common => 19,
        ItemRarity.Uncommon => 29,
        ItemRarity.Rare => 39,
        ItemRarity.Epic => 59,
        ItemRarity.Legendary => 79,
        ItemRarity.Mythical or ItemRarity.Artifact or ItemRarity.Set => 99,
        _ => -1,
    };
}

internal abstract class BaseItem<T>(T data, int level, ItemRarity rarity) : BaseItem(data.ID, level, rarity) where T : BaseItemData
{
    public T Data => data;

    public override string Title => data.Title;

    public override string Description => data.Description;

    public override int IconID => data.IconID;

    public override WeaponType WeaponType => data.WeaponType;

    public override int DismantleLootpackID => data.DismantleLootpackID;

    public override bool IsChest => data.ItemType == ItemType.Chest;
}
