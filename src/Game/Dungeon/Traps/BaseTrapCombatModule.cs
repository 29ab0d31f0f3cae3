using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>The blow of a trap: as hard as the room's level says, never critical, and never reflected.</summary>
internal abstract class BaseTrapCombatModule : BaseCombatModule
{
    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal MapDataModule _mapDataModule = null!;

    internal float _trapDamageMultiplier = 1;

    /// <summary>The key of the word for what it strikes with; empty if there is none.</summary>
    internal string _means = "";

    internal bool _instantKill;

    /// <summary>If not 0, a blow takes at least that share of a boss's health, and may daze him: whoever leads him there has earned it.</summary>
    internal float _shareOfBoss;

    /// <summary>Whether it runs over whoever stands in its way. That costs the hero what it looks like, whatever he wears.</summary>
    internal bool _runsOver;

    /// <summary>The share of the hero's full health that it takes on Medium, whatever he wears; 0 if that follows from its strength.</summary>
    internal float _share;

    /// <summary>It glows for all to see: the first step into it costs the hero something, and creatures hurry on without being dazed.</summary>
    internal bool _smoulders;

    /// <summary>
    /// What a plain blow takes at least of a creature's health, and of an elite's; a boss is excepted. The table follows the hero's, and luring somebody into
    /// a trap has to pay.
    /// </summary>
    private const float ShareOfCreature = 0.35f, ShareOfElite = 0.1f;

    /// <summary>What is left of it for whoever has come there without the hero: the room does not fight for him.</summary>
    private const float Unled = 0.4f;

    /// <summary>So many times a plain blow is a great one to the hero.</summary>
    private const float Great = 1.5f;

    private bool _isComing;

    static BaseTrapCombatModule() => Statics.OnReset(() => OnFelled = null);

    /// <summary>A creature has fallen to a trap into which the hero has led or thrown it.</summary>
    public static event Action<Character>? OnFelled;

    /// <summary>Whether the hero has to mind it, whatever he wears: it stands in the room and shows itself, and is no mere nuisance as nettles are.</summary>
    public bool IsFelt => _means.Length > 0 && _trapDamageMultiplier >= 1;

    /// <summary>Whether it looks as if it would cut him down, as a saw does, however hard it strikes others.</summary>
    public bool IsGreat
    {
        get => field || _trapDamageMultiplier >= Great;
        set;
    }

    private bool IsSent => _runsOver && !_isComing;

    /// <summary>It sets out: once on its way it may strike the hero, and after that only pushes him. So it does if he has sent it off himself.</summary>
    public void Come(bool isSent = false) => _isComing = !isSent;

    /// <summary>Beyond the end of the table its last row counts.</summary>
    public float GetBaseTrapDamage()
    {
        var table = _gdd.TrapDamageOnLevel;
        return table.TryGetValue(_mapDataModule.CurrentContentLevel, out var damage) ? damage : table[table.Keys.Max()];
    }

    public override void ComputeDamage(
        IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false) =>
        (damage, isCritical) = (GetBaseTrapDamage() * damageSource.DamageCoeff * _trapDamageMultiplier, false);

    /// <summary>Embers wake nobody: whoever has not noticed the hero yet knows his way over them.</summary>
    public override bool CanAttack(IHitable? hitable) => hitable is null || hitable.CanBeHit(this)
        && !(_smoulders && hitable is EnemyCharacter creature && creature.Controller.GetModule<RestModule>() is { IsResting: true });

    protected void Strike(IDamageSource source, IHitable target)
    {
        if (_runsOver && target is PlayerCharacter hero)
        {
            if (!_isComing)
            {
                if (CanKnockback && hero.CanBeKnockbacked(this))
                    hero.Knockback(this, KnockbackDuration, source);
                return;
            }

            _isComing = false;
        }

        if (IsFelt && target is PlayerCharacter)
            Warnings.NoteTrap();
        ComputeDamage(source, out var damage, out _, DamageType);
        var creature = target as EnemyCharacter;
        var share = creature?.Quality switch
        {
            CreatureQuality.Boss => _shareOfBoss,
            CreatureQuality.Elite => ShareOfElite * _trapDamageMultiplier,
            _ => ShareOfCreature * _trapDamageMultiplier,
        };
        if (creature?.Controller.GetModule<AttributesModule>() is { Hits.MaxValue: var health })
            damage = Math.Max(damage, health * share);
        var isLed = creature is not null && (creature.Boss || IsSent || StrideModule.Leads(creature)
            || creature.Controller.GetModule<KnockbackModule>() is { IsPushed: true });
        if (creature is not null && !isLed && !_smoulders)
            damage *= Unled;

        // first, or the light around him would take the blow
        if (creature is { Boss: true } && _shareOfBoss > 0)
            creature.Controller.GetModule<BossStarsModule>()?.RunOver();
        HandleHit(target, new Hit(
            this, target.HitableTransform.Position, Vector3.Zero, damage, DamageType, isLed, dotDamage: DotDamage, dotCount: DotCount,
            canBeDodged: false, corruption: Corruption, isInstantKill: _instantKill && creature is not { Quality: CreatureQuality.Elite }));
        if (creature is { IsAlive: false } && isLed)
            OnFelled?.Invoke(creature);
        else if (creature is { IsAlive: true, Boss: false } && !_smoulders)
            creature.Controller.GetModule<DazeModule>()?.Trip();
    }
}
