using Quendal.Abilities;
using Quendal.Characters.Tasks;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Characters;

// unfinished
/// <summary>What all weapons share: when they may strike, how long an attack takes and how hard a blow is.</summary>
internal abstract class WeaponCombatModule : BaseCombatModule
{
    /// <summary>Seconds of peace at the start of each round.</summary>
    internal float _startCombatDelay = 2;

    internal SoundController? _soundController;
    internal LineOfSight? _lineOfSightModule;

    protected bool _canTarget;
    protected float _lastAttackTime = float.MinValue, _nextAttackTime;

    /// <summary>An attack goes off, after its wind-up.</summary>
    public event Action? OnAttack;

    public float AttackRange { get; set; } = 1.5f;

    /// <summary>What is this close or closer cannot be attacked.</summary>
    public float MinAttackRange { get; set; }

    /// <summary>Seconds from one attack to the next, before bonuses.</summary>
    public float AttackTime { get; set; } = 0.5f;

    public float DamageMin { get; set; } = 40;
    public float DamageMax { get; set; } = 40;

    /// <summary>Attacks announce themselves first.</summary>
    public bool Channelling { get; set; }

    public float ChannellingTime { get; set; }

    /// <summary>Between the announcement and the blow.</summary>
    public float ChannellingOffset { get; set; }

    /// <summary>For so long the announced attack still follows its target.</summary>
    public float TargetingTime { get; set; }

    public float BaseCriticalHitProbability { get; set; }
    public WeaponType WeaponType { get; set; }

    /// <summary>Strikes through walls.</summary>
    public bool IgnoreLOS { get; set; }

    public bool CanTarget => false;

    public virtual float GetAttackRange => AttackRange;

    public bool IsInAttackRange(Vector3 position) => false;

    public bool IsInMinAttackRange(Vector3 position) => false;

    public override bool CanAttack(IHitable? hitable) => false;

    /// <summary>False when weapon or target refuse.</summary>
    public bool TryHit(IDamageSource damageSource, IHitable target) => false;

    public virtual bool IsValidCombatant(IHitable combatant) => combatant.CanBeHit(this);

    /// <summary>With the lasting bonuses only.</summary>
    public virtual float ComputeBaseDamage() => 0;

    public float ComputeBaseAttackTime() => AttackTime;

    public float ComputeAttackTime() => AttackTime;

    public void InvokeOnAttackEvent() => OnAttack?.Invoke();
}
