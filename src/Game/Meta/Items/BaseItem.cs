using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>An item that the player holds. Every write to its count, level or rarity tells its listeners, also one that changes nothing.</summary>
internal abstract class BaseItem
{
    private int _count = 1, _level;
    private ItemRarity _rarity;

    protected BaseItem(int id, int level, ItemRarity rarity) => (ID, _level, _rarity) = (id, level, rarity);

    public event Action<BaseItem, int>? OnLevelChanged;

    public event Action<BaseItem, ItemRarity>? OnRarityChanged;

    public event Action<BaseItem, int>? OnCountChanged;

    public Guid GUID { get; } = Guid.NewGuid();

    /// <summary>It lies in a slot of the workbench.</summary>
    public ObservableProperty<bool> PlacedInWorkbench { get; } = new();

    public ObservableProperty<bool> InvalidForWorkbench { get; } = new();

    /// <summary>The product that the item is.</summary>
    public int ID { get; }

    public int Count
    {
        get => _count;
        set
        {
            _count = value;
            OnCountChanged?.Invoke(this, value);
        }
    }

    public int Level
    {
        get => _level;
        set
        {
            _level = value;
            OnLevelChanged?.Invoke(this, value);
        }
    }

    public ItemRarity Rarity
    {
        get => _rarity;
        set
        {
            _rarity = value;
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

    public virtual bool CanIncreaseRarity => Rarity < ItemRarity.Legendary;

    /// <summary>-1 for an unknown rarity.</summary>
    public int GetMaxLevel() => Rarity switch
    {
        ItemRarity.Common => 19,
        ItemRarity.Uncommon => 29,
        ItemRarity.Rare => 39,
        ItemRarity.Epic => 59,
        ItemRarity.Legendary => 79,
        ItemRarity.Mythical or ItemRarity.Artifact or ItemRarity.Set => 99,
        _ => -1,
    };

    public virtual void Upgrade() => Level++;
}

/// <summary>An item with its design record.</summary>
internal abstract class BaseItem<T>(T data, int level, ItemRarity rarity) : BaseItem(data.ID, level, rarity) where T : BaseItemData
{
    public T Data { get; } = data;

    public override string Title => Data.Title;

    public override string Description => Data.Description;

    public override int IconID => Data.IconID;

    public override WeaponType WeaponType => Data.WeaponType;

    public override int DismantleLootpackID => Data.DismantleLootpackID;

    public override bool IsChest => Data.ItemType == ItemType.Chest;
}
