using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>
/// The armour layer. Only bonuses fill it: once a run, and with each gain in percent. Every creature needs this module, or blows would not reach its health.
/// </summary>
internal sealed class ArmorModule : HitsLayerModule
{
    private float _baseArmor;

    /// <summary>What the design data gives a creature.</summary>
    public float BaseArmorIncrement { get; set; }

    public override int Priority => 1;

    protected override float StartingHits => Hits.MaxValue;

    protected override float IgnoredShare(Hit hit) => hit.ArmorIgnore;

    protected override void InitializeBaseValues()
    {
        _baseArmor = (BaseArmorIncrement + Bonus(BonusType.ArmorIncrement, BonusScope.Menu)) * (1 + Bonus(BonusType.ArmorPercent, BonusScope.Menu));
        UpdateMaximum(0);
    }

    protected override void ApplyBonusChange(BonusType bonus, float change)
    {
        if (bonus == BonusType.ArmorPercent)
            UpdateMaximum(change);
        else if (bonus == BonusType.ArmorIncrement)
            UpdateMaximum(0);
    }

    /// <summary>Recomputes the maximum; a positive <paramref name="gain"/> adds that share of armour at once.</summary>
    private void UpdateMaximum(float gain)
    {
        var flat = Bonus(BonusType.ArmorIncrement, BonusScope.Adventure) + _baseArmor;
        Hits.MaxValue = (1 + Bonus(BonusType.ArmorPercent, BonusScope.Adventure)) * flat;
        if (gain > 0)
            Hits.Value += flat * gain;
    }
}
