/*
 * Holds a pool of hits sized from the base health, which stays at zero unless HolyShieldOnStart or
 * HolyCondemn is held. On Play the base class calls InitializeBaseValues before it reads
 * StartingHits, so the maximum is known when the shield is filled. Later bonus changes run
 * UpdateMaximum again, each frame drains the pool, and charged hits refill it under HolyCondemn.
 */
using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>
/// A layer that certain bonuses grant: it keeps corruption off, drains by itself and fills with charged shots. It takes its size from the health.
/// </summary>
internal sealed class HolyShieldModule : HitsLayerModule
{
    /// <summary>Seconds of charging that fill the whole shield.</summary>
    private const float FullCharge = 6;

    internal float _percentFromHealth = 0.2f;
    internal float _chargeIncreaseMultiplier = 1;

    /// <summary>The share of the maximum that drains in a second.</summary>
    internal float _attenuation = 0.03f;

    private AttributesModule? _attributesModule;
    private ChargeAttackModule? _chargeAttackModule;
    /// <summary>
    /// Both base values hold the Menu bonuses only; UpdateMaximum puts the Adventure ones on top,
    /// so it can run again without counting any twice.
    /// </summary>
    private float _baseHolyShieldHits, _baseAttenuation, _currentAttenuation;

    public override int Priority => 100;

    protected override float StartingHits => Bonus(BonusType.HolyShieldOnStart) > 0 ? Hits.MaxValue : 0;

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
        var chargeModule = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        _chargeAttackModule = Controller.GetModule<ChargeAttackModule>();
        Listen(chargeModule, HandleChargeHit, (it, h) => it.OnChargeHit += h, (it, h) => it.OnChargeHit -= h);
    }

    public override void GetHit(Hit hit, out float injury)
    {
        // Corruption goes entirely, even when the shield has too few hits left for the whole
        // damage.
        hit.corruption = 0;
        base.GetHit(hit, out injury);
    }

    protected override float IgnoredShare(Hit hit) => hit.HolyShieldIgnore;

    protected override void InitializeBaseValues()
    {
        // With a base health of 100 and a Menu bonus of 0.5 this is 1.5 * 100 * 0.2 = 30.
        _baseHolyShieldHits = (1 + Bonus(BonusType.HolyShieldPercent, BonusScope.Menu)) * (_attributesModule?.BaseHealth ?? 0) * _percentFromHealth;
        _baseAttenuation = _attenuation * (1 - Bonus(BonusType.HolyShieldSlowAttenuation, BonusScope.Menu));
        UpdateMaximum();
    }

    protected override void ApplyBonusChange(BonusType bonus, float change)
    {
        if (bonus is BonusType.HolyCondemn or BonusType.HolyShieldPercent or BonusType.HolyShieldSlowAttenuation)
            UpdateMaximum();
    }

    protected override void EachFrame()
    {
        // The drain is a share of the maximum, not of what is left, so it is even: at 0.03 a full
        // shield lasts about 33 seconds.
        if (Controller.IsPlaying && _currentAttenuation > 0 && Hits.Value > 0)
            Hits.Value -= _currentAttenuation * Hits.MaxValue * Clock.Delta;
    }

    private void UpdateMaximum()
    {
        var granted = Bonus(BonusType.HolyShieldOnStart) > 0 || Bonus(BonusType.HolyCondemn) > 0;
        Hits.MaxValue = granted ? (1 + Bonus(BonusType.HolyShieldPercent, BonusScope.Adventure)) * _baseHolyShieldHits : 0;
        _currentAttenuation = _baseAttenuation * (1 - Bonus(BonusType.HolyShieldSlowAttenuation, BonusScope.Adventure));
    }

    private void HandleChargeHit()
    {
        // Three seconds of charging give 3 / 6, half of the maximum, before the multiplier.
        if (_chargeAttackModule is not null && Bonus(BonusType.HolyCondemn) > 0)
            Hits.Value += Hits.MaxValue * _chargeAttackModule.ChargingTime / FullCharge * _chargeIncreaseMultiplier;
    }
}
