/*
 * Receives all that is done to a fighter and hands it to the modules that FindModules has looked
 * up; where a module is missing, the request is refused or does nothing. GetHit is the main path:
 * revival and dodge can stop a blow, Reduce lessens it, HitableModule turns it into an injury, and
 * the side effects follow. One Hit object goes through all these steps and is changed on the way,
 * so their order matters. Injure goes to HitableModule directly and skips the rest.
 */
using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>What blows, pushes, hooks and frost do to a fighter.</summary>
internal abstract partial class Character
    : IHitable, ILifestealable, IKnockbackable, ISlowndownable, IInjurable, IHeadshotable, IPullable
{
    private const string HitSlowdown = "hit_slowdown";

    public SceneObject HitableTransform => _hitableModule?.HitableTransform ?? Object;

    public float HitableRadius => _hitableModule?.HitableRadius ?? 0;

    /// <summary>Whether life can be stolen from it.</summary>
    public bool LifeCanBeStealed => true;

    public virtual bool CanGetHeadshot => false;

    public bool CanBeHit(IHitter? hitter) => CanBeInjured(hitter);

    public bool CanBeInjured(IHitter? hitter) => _hitableModule is { } hitable && hitable.CanBeHit(hitter);

    /// <summary>Passes the blow straight to armour and health, without dodge or reductions.</summary>
    public float Injure(Hit hit) => _hitableModule?.GetHit(hit) ?? 0;

    /// <summary>
    /// True means that the blow landed, even if the injury is 0; false means that revival or a
    /// dodge stopped it.
    /// </summary>
    public bool GetHit(Hit hit, out float injury)
    {
        injury = 0;
        // IE_Revive holds this flag while the character blinks; a blow in that time does not even
        // raise OnCharacterStruck.
        if (_isReviving)
            return false;
        if (Aggressive)
            _enemyModule?.ApplyLongDetectionRange();
        OnCharacterStruck?.Invoke();

        // Null when the blow did not come from a projectile; the puller is then handed that null.
        var carrier = hit.damageSource as BaseProjectile;
        if (hit.canBeDodged && _dodgingModule is { } dodging && dodging.TryDodge(hit))
        {
            hit.Puller?.UnregisterProjectile(carrier);
            return false;
        }

        // Read once, so that both checks below agree even if a module alters the hit in between. A
        // headshot is neither reduced nor reflected.
        var isHeadshot = hit.isHeadshot;
        if (!isHeadshot)
            Reduce(hit);
        // Must come after Reduce, which writes the lessened damage into the hit. The effects from
        // here to the sound do not ask for an injury: a blow that did no harm can still slow, pull
        // or burn.
        injury = _hitableModule?.GetHit(hit) ?? 0;
        if (!isHeadshot)
            _reflectDamageModule?.TryReflectDamage(hit);

        hit.Lightning?.HandleLightningHit(this, hit);
        StartDamageOverTime(hit);
        if (hit.slowdowner is { } slowdowner && CanBeSlowdown(slowdowner))
            Slowdown(HitSlowdown, hit.slowdownRatio, hit.slowdownDuration);
        // The pull comes first, while the projectile is still registered with the puller.
        if (hit.Puller is { } puller)
        {
            puller.TryPull(this, carrier);
            puller.UnregisterProjectile(carrier);
        }

        HandleCorruptionFromHit(hit);
        _soundController?.Play(0);
        // Asked last, when the injury has already told on IsAlive. Lifesteal is given the victim's
        // maximum hits, not the size of this blow.
        if (injury > 0 && !IsAlive && (hit.hitter as IOwnable)?.Owner.OrNull() is { } killer)
            killer.Controller.GetModule<LifestealModule>()?.Lifesteal(this, hit.hitter, _attributesModule!.Hits.MaxValue);
        return true;
    }

    public void MarkTargeted(IHitter? hitter, bool isTargeted)
    {
        _hitableModule?.MarkTargeted(hitter, isTargeted);
        _hpBarModule?.Marktargeted(hitter, isTargeted);
    }

    public bool CanBeKnockbacked(IKnockbacker? knockbacker) => _knockbackModule is { } module && module.CanBeKnockbacked(knockbacker);

    public void Knockback(IKnockbacker? knockbacker, float duration, IDamageSource? damageSource) =>
        _knockbackModule?.Knockback(knockbacker, duration, damageSource);

    public void Knockback(Vector3 direction, float distance, float duration) => _knockbackModule?.Knockback(direction, distance, duration);

    public bool CanBePulled(IPuller? puller) => _pullModule is { } module && module.CanBePulled(puller);

    public void Pull(IPuller? puller, float duration, IDamageSource? damageSource) => _pullModule?.Pull(puller, duration, damageSource);

    public void Pull(IPuller? puller, Vector3 direction, float distance, float duration) => _pullModule?.Pull(puller, direction, distance, duration);

    public bool PullToDistance(IPuller? puller, Vector3 center, float toDistance, float duration) =>
        _pullModule is { } module && module.PullToDistance(puller, center, toDistance, duration);

    public bool CanBeSlowdown(ISlowdowner? slowdowner) => _slowdownModule is { } module && module.CanBeSlowdown(slowdowner);

    public void Slowdown(string id, ISlowdowner slowdowner) => _slowdownModule?.Slowdown(id, slowdowner);

    /// <summary>
    /// Does not ask CanBeSlowdown itself; GetHit does so before it calls.
    /// </summary>
    public void Slowdown(string id, float ratio, float duration) => _slowdownModule?.Slowdown(id, ratio, duration);

    /// <summary>
    /// Runs only for blows that landed, after the injury and the pull.
    /// </summary>
    protected virtual void HandleCorruptionFromHit(Hit hit) { }

    private void Reduce(Hit hit)
    {
        if (_bonusesModule is { } bonuses)
        {
            hit.Lessen(bonuses.GetBonusValue(BonusType.DamageReduction) + bonuses.GetBonusValue(BonusType.DamageReductionPerSkullsCount));
            // A fighter without a MovementModule does not count as standing and gets nothing from
            // this bonus.
            if (_movementModule is { InMovement: false })
                hit.Lessen(BonusesModule.DamageReductionCurve.At(bonuses.GetBonusValue(BonusType.StandingDamageReduction))); // never the whole of it
            if (hit.hitter is MeleeWeaponCombatModule)
                hit.Lessen(bonuses.GetBonusValue(BonusType.MeleeDamageReduction));
            if (hit.hitter is RangedWeaponCombatModule)
                hit.Lessen(bonuses.GetBonusValue(BonusType.RangedDamageReduction));
        }

        // Works without a BonusesModule too, and gets the damage that the bonuses have left.
        if (_injuryReductionModule is { } reduction)
            hit.damage = reduction.ReduceDamage(hit.damage, hit.damageType);
    }

    private void StartDamageOverTime(Hit hit)
    {
        if (hit.dotCount <= 0)
            return;
        // Other damage types have no module here, so their dotCount has no effect.
        BaseDOTModule? module = hit.damageType switch
        {
            DamageType.Fire => Controller.GetModule<FireDOTModule>(),
            DamageType.Poison => Controller.GetModule<PoisonDOTModule>(),
            DamageType.Dark => Controller.GetModule<DarkDOTModule>(),
            _ => null,
        };
        // The id depends on the damage type alone, for example DOT_Fire, whoever struck.
        if (module is not null && module.CanApply())
            module.Add($"DOT_{hit.damageType}", hit.dotDamage, hit.dotDamage, hit.dotCount, hit.dotInterval);
    }
}
