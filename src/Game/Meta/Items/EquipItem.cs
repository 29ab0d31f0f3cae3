using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class EquipItem(EquipItemData data, int level, ItemRarity rarity) : BaseItem<EquipItemData>(data, level, rarity)
{
    /// <summary>Whether the item is equipped.</summary>
    public ObservableProperty<bool> IsEquiped { get; } = new();

    public bool Upgradable => Rarity <= HighestUpgradable;

    public override bool CanUpgrade => Upgradable && Level < GetMaxLevel();

    /// <summary>Whether its upgrades can be taken back: those that it came with were never paid.</summary>
    public bool CanRespec => Rarity < ItemRarity.Artifact && Spent > 0;

    /// <summary>How much of its material the player has spent on its level.</summary>
    public int Spent
    {
        get => Math.Max(0, Worth - Given);
        set => Given = Math.Max(0, Worth - value);
    }

    /// <summary>The rest of what its level costs. Gifts, finds and fused pieces come upgraded.</summary>
    public int Given { get; set; }

    private int Worth => Data.LevelsPrice.Where(price => price.Key > 0 && price.Key <= Level).Sum(price => price.Value.Material.Count);
}
