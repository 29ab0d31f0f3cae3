/*
 * Runs the whirlwind from the charge module's OnWhirl event until its time is up, the hero dies or
 * the round ends. Begin sets the end time, shows the effect and adds temporary bonuses; EachFrame
 * then turns the body and attacks whenever the melee weapon can. DeactivateWhirlwind is the one
 * way out and undoes all that Begin set up, so whatever is added to Begin needs its counterpart
 * there.
 */
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>The whirlwind: spins the hero, blade out, for a while after he has let go of a full charge. It takes his sparks, as a shot would.</summary>
internal sealed class WhirldwindModule : BaseModule
{
    private const string RangedDamageMod = "Whirlwind Adds Ranged Damage", SparksMod = "Whirlwind Takes Sparks";

    /// <summary>What each spark adds to its blows.</summary>
    private const float SparkStrength = 0.1f;

    internal float _rotationSpeed = 1480;

    /// <summary>Seconds.</summary>
    internal float _duration = 4;

    /// <summary>
    /// The ID is the key for both adding and removing, so each entry needs its own. A Bonus may
    /// occur only once within an entry, because ToDictionary throws on duplicates.
    /// </summary>
    internal List<BonusDataWithRequirement> _bonusMods = [];

    /// <summary>Shown while he spins; modelled for a range of 1 and scaled to the blade's range.</summary>
    internal SceneObject? _effect;

    private AttributesModule? _attributes;
    private MeleeWeaponCombatModule? _combatModule;
    private RangedWeaponCombatModule? _rangedCombatModule;
    private CharacterAnimator? _animator;
    private ChargeAttackModule? _chargeAttackModule;
    private BonusesModule? _bonuses;
    private SparksModule? _sparks;
    private float _endsAt;

    public bool IsWhirlwindActive { get; private set; }

    private SceneObject? Body => _animator?.Animator?.Object;

    public override void Initialize()
    {
        base.Initialize();
        _combatModule = Controller.GetModule<MeleeWeaponCombatModule>();
        _rangedCombatModule = Controller.GetBow();
        _animator = Controller.GetModule<CharacterAnimator>();
        _bonuses = Controller.GetModule<BonusesModule>();
        _attributes = Controller.GetModule<AttributesModule>();
        _chargeAttackModule = Controller.GetModule<ChargeAttackModule>();
        _sparks = Controller.GetModule<SparksModule>();
        Listen(_attributes, DeactivateWhirlwind, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Listen(_chargeAttackModule, Begin, (it, h) => it.OnWhirl += h, (it, h) => it.OnWhirl -= h);
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        DeactivateWhirlwind();
    }

    public void DeactivateWhirlwind()
    {
        // Several events can end the same whirlwind, so a second call has to do nothing.
        if (!IsWhirlwindActive)
            return;
        IsWhirlwindActive = false;
        _effect?.Active = false;
        // Goes through all entries, including those Begin left out because their required bonus
        // was missing.
        _bonusMods.ForEach(mod => _bonuses?.RemoveMod(mod.ID));
        _bonuses?.RemoveMod(RangedDamageMod);
        _bonuses?.RemoveMod(SparksMod);
        // Brings the body back from whatever angle the spin stopped at.
        Body?.LocalRotation = Quaternion.Identity;
    }

    protected override void EachFrame()
    {
        // Checked before the turn and the blow, so the frame in which the time runs out has
        // neither.
        if (IsWhirlwindActive && Clock.Time >= _endsAt)
            DeactivateWhirlwind();
        if (!IsWhirlwindActive)
            return;
        // The speed is in degrees per second: 1480 is about four turns a second, or some sixteen
        // in the default 4 seconds.
        Body?.LocalRotation *= Turn.ByYaw(_rotationSpeed * Clock.Delta);
        // Asked in each frame without a target; CanAttack sets the pace of the blows.
        if (_combatModule?.CanAttack(null) == true)
            _combatModule.Attack(null);
    }

    private void Begin()
    {
        if (_attributes is { IsAlive: false } || _bonuses is not { } bonuses)
            return;
        // A new charge during a whirlwind ends the old one first, so its bonuses are gone before
        // the same IDs are added again and the full time starts anew.
        DeactivateWhirlwind();
        (IsWhirlwindActive, _endsAt) = (true, Clock.Time + _duration);
        _effect?.LocalScale = new Vector3(_combatModule?.GetAttackRange ?? 1);
        _effect?.Active = true;
        foreach (var (id, required, mods, duration) in _bonusMods)
            if (required == BonusType.None || bonuses.GetBonusValue(required) > 0)
                bonuses.AddMod(id, mods.ToDictionary(mod => mod.Bonus, mod => mod.Value), duration, adventureOnly: true);
        // Five sparks add 0.5 to DamagePercent. With none taken, no bonus is added.
        if (_sparks?.Take() is > 0 and var sparks)
            bonuses.AddMod(SparksMod, BonusType.DamagePercent, SparkStrength * sparks, adventureOnly: true);
        // Read after the entries above are added, so a share that one of them grants counts too. A
        // share of 0.5 and a base damage of 40 add 20 to each blow's DamageIncrement.
        var share = bonuses.GetBonusValue(BonusType.WhirlwindAddsRangedDamage);
        if (share > 0 && _rangedCombatModule is { } bow)
            bonuses.AddMod(RangedDamageMod, BonusType.DamageIncrement, share * bow.ComputeBaseDamage(), adventureOnly: true);
    }
}

internal sealed record BonusDataWithRequirement(string ID, BonusType RequiredBonusToActivation, BonusData[] BonusMods, float Duration);
