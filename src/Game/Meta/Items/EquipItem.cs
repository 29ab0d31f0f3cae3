using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class EquipItem(EquipItemData data, int level, ItemRarity rarity) : BaseItem<EquipItemData>(data, level, rarity)
{
    /// <summary>Whether the item is equipped.</summary>
    public ObservableProperty<bool> IsEquiped { get; } = new();

    public bool Upgradable => Rarity <= HighestUpgradable;

    public override bool CanUpgrade => Upgradable && Level < GetMaxLevel();

    /// <summary>Whether its upgrades can be taken back.</summary>
    public bool CanRespec => Rarity < ItemRarity.Artifact && Level > 0;
}
