using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>One piece of equipment.</summary>
internal sealed class EquipItem(EquipItemData data, int level, ItemRarity rarity) : BaseItem<EquipItemData>(data, level, rarity)
{
    public ObservableProperty<bool> IsEquiped { get; } = new();

    public bool Upgradable => Rarity <= ItemRarity.Legendary;

    public override bool CanUpgrade => Upgradable && Level < GetMaxLevel();

    /// <summary>Its level can be given back.</summary>
    public bool CanRespec => Rarity < ItemRarity.Artifact && Level > 0;
}
