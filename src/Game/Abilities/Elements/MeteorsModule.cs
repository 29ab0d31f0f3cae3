/*
 * Runs an endless loop during each round that drops waves of meteors on enemies near the hero.
 * IE_RoundLoop gathers the active kinds and starts IE_Wave, which looks for enemies before each
 * meteor and calls ReleaseMeteor, or IE_AllMeteors when all kinds fall together. ReleaseMeteor
 * only creates the projectile; damage is dealt later, when the projectile calls back HandleHit.
 * Loop, wave and volley are separate routines with a handle each, and StopAll ends all three at
 * the start and end of a round.
 */
using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Drops meteors on the hero's enemies, a wave at a time: one of each kind that his power-ups command.</summary>
internal sealed class MeteorsModule : BaseModule
{
    private const float Range = 15, StartHeight = 3, BetweenAll = 0.1f;

    /// <summary>Seconds from one meteor to the next, by the number of kinds.</summary>
    private static readonly float[] Intervals = [1, 3, 2.5f, 2, 1.5f, 1.25f, 1];

    [Inject] internal GameDesignDatabase? _gdd;

    internal float _firstWaveDelay, _damageMultiplier = 0.1f;
    /// <summary>
    /// No more than six of these may be active at once, because Intervals is indexed by their
    /// number and ends at 6.
    /// </summary>
    internal List<MeteorData> _meteorsData = [];

    private readonly List<MeteorData> _activeMeteors = [];
    private BonusesModule? _bonuses;
    private RangedWeaponCombatModule? _combatModule;
    private BaseEnemyModule? _enemiesModule;
    private PreferenceModule? _preference;
    private Routine? _roundLoopRoutine, _waveRoutine, _allMeteorsRoutine;

    public override void Initialize()
    {
        base.Initialize();
        _bonuses = Controller.GetModule<BonusesModule>();
        _combatModule = Controller.GetBow();
        _enemiesModule = Controller.GetModule<BaseEnemyModule>();
        _preference = Controller.GetModule<PreferenceModule>();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        StopAll();
        _roundLoopRoutine = Run(IE_RoundLoop());
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        StopAll();
    }

    private void StopAll()
    {
        _roundLoopRoutine?.Stop();
        _waveRoutine?.Stop();
        _allMeteorsRoutine?.Stop();
    }

    /// <summary>
    /// Without a bonuses module the comparison with null is false, so no kind is active.
    /// </summary>
    private bool Has(BonusType bonus) => _bonuses?.GetBonusValue(bonus) > 0;

    private IEnumerator IE_RoundLoop()
    {
        yield return After.Seconds(_firstWaveDelay);
        while (true)
        {
            FindActiveMeteors();
            var count = _activeMeteors.Count;
            // The wave gets a copy, because the next pass clears and refills _activeMeteors while
            // a wave may still be going through its list.
            if (count > 0)
                _waveRoutine = Run(IE_Wave([.. _activeMeteors]));
            // Waits as long as a full wave takes: three kinds at 2 seconds each make 6. With no
            // kind active it looks again in the next frame, so a new power-up works at once.
            yield return count > 0 ? After.Seconds(Intervals[count] * count) : null;
        }
    }

    /// <summary>One talent turns all meteors to fire.</summary>
    private void FindActiveMeteors()
    {
        _activeMeteors.Clear();
        // The override replaces each active kind by fire but keeps the count, so three kinds
        // become three fire meteors at the same pace. If there is no fire entry, the kind stays as
        // it is.
        foreach (var meteor in _meteorsData)
            if (Has(meteor.BonusType))
                _activeMeteors.Add(Has(BonusType.MeteorFireOverride) ? _meteorsData.Find(other => other.BonusType == BonusType.MeteorFire) ?? meteor : meteor);
    }

    /// <summary>Without an enemy near, a meteor is skipped and the next follows at once.</summary>
    private IEnumerator IE_Wave(List<MeteorData> meteors)
    {
        var allAtOnce = Has(BonusType.MeteorAllCollected);
        foreach (var meteor in meteors)
        {
            // Searched anew for each meteor, since enemies move and die during the seconds between
            // two of them.
            var enemies = _enemiesModule?.GetEnemiesInArea(Controller.Object.Position, Controller.Object.Forward, Range, 360) ?? [];
            enemies.RemoveAll(one => _preference?.LetsSleep(one) == true);
            if (enemies.Count == 0)
                continue;
            // Each step of the wave then drops the full set: three kinds give three volleys of
            // three. Even six kinds take only 0.6 seconds, less than the shortest interval, so a
            // volley is over before the next begins.
            if (allAtOnce)
                _allMeteorsRoutine = Run(IE_AllMeteors(meteors, enemies));
            else
                ReleaseMeteor(meteor, enemies);
            yield return After.Seconds(Intervals[meteors.Count]);
        }
    }

    private IEnumerator IE_AllMeteors(List<MeteorData> meteors, List<Character> enemies)
    {
        foreach (var meteor in meteors)
        {
            ReleaseMeteor(meteor, enemies);
            yield return After.Seconds(BetweenAll);
        }
    }

    private void ReleaseMeteor(MeteorData meteor, List<Character> enemies)
    {
        // The list must not be empty; IE_Wave checks that before either way of getting here.
        var target = enemies[Dice.Rules.Int(0, enemies.Count)];
        if (_combatModule is null || _gdd?.Projectiles.GetValueOrDefault(meteor.ProjectileID) is not { } projectile)
            return;
        // The meteor falls straight down on the spot where the target stood at release; only
        // MeteorFollowTarget hands over the target to follow.
        var position = target.CachedTransform.Position;
        ProjectileFactory.Instance.Create(projectile, new VolleyOrder
        {
            Hitter = _combatModule,
            OnHit = HandleHit,
            From = position + new Vector3(0, StartHeight, 0),
            To = position,
            IgnoredLayersForBomb = _combatModule.IgnoredLayersForBomb,
            DamageType = meteor.DamageType,
            Target = Has(BonusType.MeteorFollowTarget) ? target.CachedTransform : null,
        });
    }

    private void HandleHit(BaseProjectile projectile, IHitable target)
    {
        var type = projectile.DamageType ?? DamageType.Physical;
        // Strength is taken at the moment of impact, so bonuses gained during the fall can count.
        // The module cannot be null here, since ReleaseMeteor creates no projectile without it.
        var damage = _combatModule!.ComputeStrength(projectile, type) * _damageMultiplier;
        _combatModule.HandleHit(target, new Hit(_combatModule, target.HitableTransform.Position, Vector3.UnitY, damage, type, damageSource: projectile));
    }
}

internal sealed record MeteorData(DamageType DamageType, BonusType BonusType, int ProjectileID);
