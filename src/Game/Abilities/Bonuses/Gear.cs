/*
 * Pairs slots with the bonuses already summed from them by EquipService, whose live slot
 * dictionary it may share.
 */
using Quendal.Characters;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>What a hero wears, or might wear, and what it gives him altogether.</summary>
internal sealed record Gear(IReadOnlyDictionary<EquipLayer, EquipItem?> Slots, IReadOnlyDictionary<BonusType, float> Bonuses)
{
    public static readonly Gear None = new(new Dictionary<EquipLayer, EquipItem?>(), new Dictionary<BonusType, float>());

    public EquipItem? Get(EquipLayer layer) => Slots.GetValueOrDefault(layer);

    public float GetBonus(BonusType bonus) => Bonuses.GetValueOrDefault(bonus);

    /// <summary>
    /// Worked out anew at each call from the weapon's present level and rarity; an empty slot gives
    /// 0.
    /// </summary>
    public float GetDamage(EquipLayer layer) =>
        Get(layer) is { } weapon ? weapon.Rarity.MultiplicationValue() * weapon.Data.GetLevelData(weapon.Level).Damage : 0;
}
