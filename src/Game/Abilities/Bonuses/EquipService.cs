using Quendal.Meta;

namespace Quendal.Abilities;

// unfinished
/// <summary>What the hero wears, and the bonuses that follow from it.</summary>
internal sealed class EquipService
{
    /// <summary>The layer and what it holds now.</summary>
    public event Action<EquipLayer, EquipItem?>? OnSlotChanged;

    public event Action? OnBonusesChanged;

    public Dictionary<EquipLayer, EquipItem?> Slots { get; } = [];

    /// <summary>Empty an occupied layer first.</summary>
    public void Equip(EquipItem item, EquipLayer layer) { }

    public EquipItem? Unequip(EquipLayer layer) => null;
}
