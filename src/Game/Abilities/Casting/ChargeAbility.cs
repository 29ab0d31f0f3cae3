using System.Collections;
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>Rushes at the enemy and strikes everybody on the way. The way is shown first, and afterwards the caster gets his breath back.</summary>
internal sealed class ChargeAbility : StrikingAbility
{
    private ChargeModule? _chargeModule;
    private ReactionModule? _reaction;
    private int? _line;

    public float Distance { get; set; }
    public float Duration { get; set; }
    public float Width { get; set; }

    /// <summary>Seconds for which the path is shown.</summary>
    public float TargetDuration { get; set; }

    /// <summary>How often he rushes before he rests, each time to where the enemy is by then.</summary>
    public int Rushes { get; set; } = 1;

    /// <summary>Seconds in which he does nothing once he has come to a stand.</summary>
    public float RestDuration { get; set; }

    /// <summary>The hero is not kept by a rest: his cast always takes its time, or he would rush again at once.</summary>
    private bool HasRunUpAgainstSomething => RestDuration > 0 && _chargeModule is { IsRushing: false };

    public override void Initialize()
    {
        base.Initialize();
        _chargeModule = Caster.Controller.GetModule<ChargeModule>();
        _reaction = Caster.Controller.GetModule<ReactionModule>();
    }

    /// <summary>No creature rushes into the water or the rock that lies between: it comes round first.</summary>
    public override bool CanCast() => _enemyModule?.Enemy is { } enemy && (Caster is not EnemyCharacter creature || creature.CanRunTo(enemy));

    public override void StopCasting()
    {
        base.StopCasting();
        _animator?.SetWinded(false);
        HideLine();
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        for (var rush = 0; rush < Rushes && _enemyModule?.Enemy is { } enemy; rush++)
        {
            var start = Caster.Object.Position;
            DamageDirection = Turn.Unit((enemy.HitableTransform.Position - start) with { Y = 0 });
            _movementModule?.Stay();
            if (TargetDuration > 0)
            {
                _movementModule?.LookDirection(DamageDirection);
                _reaction?.IsAiming = true;
                _attackAreaModule?.ShowLine([start, start + DamageDirection * Distance], Width, id => _line = id);
                yield return After.Seconds(TargetDuration);
                HideLine();
            }

            _chargeModule?.Charge(DamageDirection, Distance, Width, Duration, Strike);
            for (var end = Clock.Time + Duration; Clock.Time < end && !HasRunUpAgainstSomething;)
                yield return null;
        }

        if (RestDuration > 0)
        {
            _animator?.SetWinded(true);
            yield return After.Seconds(RestDuration);
        }

        Finish(callback);
    }

    private void HideLine()
    {
        if (_line is { } line)
            _attackAreaModule?.HideLine(line);
        _line = null;
        _reaction?.IsAiming = false;
    }

    private void Strike(IHitable target)
    {
        if (!CanHit(target))
            return;
        ComputeDamage(this, out var damage, out var isCritical, DamageType.Physical);
        HandleHit(target, new Hit(
            this, target.HitableTransform.Position, -DamageDirection, damage, DamageType.Physical, isCritical, canBeReflected: true));
    }
}
