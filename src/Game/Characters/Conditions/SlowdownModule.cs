/*
 * Turns slowdowns into a speed multiplier. Slowdown adds a condition and a negative MovementSpeed
 * bonus of the same duration. The multiplier is not set there: BonusesModule calls back the
 * handlers registered in Initialize, and UpdateSpeed works it out anew and announces it.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>How fast the character is for now. Each slowdown is a bonus that runs out; those with different identifiers add up.</summary>
internal sealed class SlowdownModule : BaseModule, ISpeedModifier, ISlowndownable
{
    internal int _conditionIconID;

    private ConditionModule? _conditionModule;
    private BonusesModule? _bonuses;
    private AttributesModule? _attributes;
    private WeaponCombatModule? _meleeCombatModule, _rangedCombatModule;

    public event Action<float>? OnSpeedMultiplierChanged;

    /// <summary>May be 0 or less.</summary>
    public float SpeedMultiplier { get; private set; } = 1;

    public override void Initialize()
    {
        base.Initialize();
        _conditionModule = Controller.GetModule<ConditionModule>();
        _attributes = Controller.GetModule<AttributesModule>();
        _meleeCombatModule = Controller.GetModule<MeleeWeaponCombatModule>();
        _rangedCombatModule = Controller.GetBow();
        _bonuses = Controller.GetModule<BonusesModule>();
        _bonuses?.Follow(BonusType.MovementSpeed, _ => UpdateSpeed());
        _bonuses?.Follow(BonusType.DaggerMovementSpeed, _ => UpdateSpeed());
    }

    /// <summary>
    /// Also false without an AttributesModule; the slowdowner plays no part.
    /// </summary>
    public bool CanBeSlowdown(ISlowdowner? slowdowner) => _attributes is { IsAlive: true };

    public void Slowdown(string id, ISlowdowner slowdowner) => Slowdown(id, slowdowner.SlowdownRatio, slowdowner.SlowdownDuration);

    public void Slowdown(string id, float ratio, float duration)
    {
        _conditionModule?.AddCondition(_conditionIconID, duration, cleansable: true);
        // The ratio is what is taken away: 0.3 is stored as -0.3 and alone leaves a speed of 0.7.
        _bonuses?.AddMod(id, BonusType.MovementSpeed, -ratio, duration, cleansable: true, adventureOnly: true);
    }

    private void UpdateSpeed()
    {
        // Starts from 1 each time, so nothing piles up over calls.
        SpeedMultiplier = 1 + (_bonuses?.GetBonusValue(BonusType.MovementSpeed) ?? 0);
        // One dagger in either module is enough, and two count once: with -0.3 and a dagger bonus
        // of 0.1 the result is 0.8.
        if (_meleeCombatModule is { WeaponType: WeaponType.Dagger } || _rangedCombatModule is { WeaponType: WeaponType.Dagger })
            SpeedMultiplier += _bonuses?.GetBonusValue(BonusType.DaggerMovementSpeed) ?? 0;
        OnSpeedMultiplierChanged?.Invoke(SpeedMultiplier);
    }
}
