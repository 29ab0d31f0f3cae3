/*
 * Boosters that carry up to five bonuses, copied from the numbered columns of their data row into
 * one array that all lookups read. Unused places hold BonusType.None.
 */
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Meta;

internal class MultipleBonusesBooster(MultipleBonusesBoosterData row) : BaseBooster(row)
{
    private readonly (BonusType Type, float Value)[] _bonuses =
    [
        (row.BonusType0, row.BonusValue0),
        (row.BonusType1, row.BonusValue1),
        (row.BonusType2, row.BonusValue2),
        (row.BonusType3, row.BonusValue3),
        (row.BonusType4, row.BonusValue4),
    ];

    /// <summary>
    /// Each type other than None may occur only once in a row, as ToDictionary throws on a
    /// duplicate key.
    /// </summary>
    public override Dictionary<BonusType, float> GetBonusMods() =>
        _bonuses.Where(bonus => bonus.Type != BonusType.None).ToDictionary(bonus => bonus.Type, bonus => bonus.Value);

    public override float GetBonusValue(BonusType type) => _bonuses.Where(bonus => bonus.Type == type).Sum(bonus => bonus.Value);

    /// <summary>
    /// Unused places give an empty string instead of being left out, so that the value of the
    /// fourth bonus stays at index 3.
    /// </summary>
    public override List<string> GetDescriptionValues(BonusStorage bonusHelper) =>
        [.. _bonuses.Select(bonus => bonus.Type == BonusType.None ? "" : bonusHelper.GetBonusValueString(bonus.Type, bonus.Value, true))];
}

/// <summary>A bonus for interstitial adverts between rooms, which come while its effect is applied.</summary>
internal sealed class IntersticialAdBooster(IntersticialAdBoosterData row) : MultipleBonusesBooster(row)
{
    protected override bool PaidByAdverts => true;
}
