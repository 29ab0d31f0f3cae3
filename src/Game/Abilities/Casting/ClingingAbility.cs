using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>What clings to the hero, wherever he goes.</summary>
internal abstract class ClingingAbility : AskingAbility
{
    /// <summary>The share of a boss's health that is taken from him if he is struck in the hero's place.</summary>
    private const float OfBoss = 0.03f;

    private ReactionModule? _body;

    /// <summary>Seconds for which it clings.</summary>
    public float Duration { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _body = Caster.Controller.GetModule<ReactionModule>();
    }

    public override void StopCasting()
    {
        base.StopCasting();
        _body?.IsAiming = false;
    }

    /// <summary>He raises his arms, and has no guard as long as he does.</summary>
    protected void Aim(bool isAiming)
    {
        _animator?.SetCasting(isAiming);
        _body?.IsAiming = isAiming;
    }

    /// <summary>What was meant for the hero takes so much of another creature's health.</summary>
    protected void StrikeInstead(EnemyCharacter other, float share)
    {
        if (other.Controller.GetModule<AttributesModule>() is not { IsAlive: true } life)
            return;
        var damage = (other.Boss ? OfBoss : share) * life.Hits.MaxValue;
        other.GetHit(new Hit(this, other.HitableTransform.Position, Vector3.UnitY, damage, DamageType, isCritical: true), out _);
    }
}
