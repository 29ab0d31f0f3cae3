using System.Collections;
using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>
/// It fights another creature by hand, and after each blow it goes a few steps round it. Neither falls by that: they tire each other, and whoever of them the
/// hero then meets is the weaker for it.
/// </summary>
internal sealed class QuarrelModule : Occupation
{
    /// <summary>The share of the other's health that a blow takes, and the share that is left to it in any case.</summary>
    private const float Loss = 0.07f, Least = 0.5f;

    /// <summary>Seconds from one blow to the next, by how much they differ, and until it lands.</summary>
    private const float Interval = 1.1f, More = 0.5f, UntilHit = 0.25f;

    /// <summary>Metres between their skins.</summary>
    private const float Arm = 0.5f;

    /// <summary>Seconds for which it goes round the other after a blow, by so many degrees, and the metres by which it backs away.</summary>
    private const float Dance = 0.7f, Round = 55, Back = 0.7f;

    private MovementModule? _feet;
    private CharacterAnimator? _animator;
    private WeaponCombatModule? _weapon;
    private HitableModule? _body;
    private float _strikesAt, _dancesFrom = float.PositiveInfinity, _side;

    /// <summary>Null when there is none.</summary>
    public Character? Rival { get; set; }

    /// <summary>The hero has struck it meanwhile.</summary>
    public bool WasDisturbed { get; private set; }

    public override bool GoesOn => Rival.OrNull() is { IsAlive: true };

    public override void Initialize()
    {
        base.Initialize();
        (_feet, _animator) = (Controller.GetModule<MovementModule>(), Controller.GetModule<CharacterAnimator>());
        (_weapon, _body) = (Controller.GetModule<MeleeWeaponCombatModule>(), Controller.GetModule<HitableModule>());
        Listen(_body, (Action<Hit>)NoteHit, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    public override void Act()
    {
        if (_feet is not { } feet || !feet.CanMove() || Rival.OrNull() is not { } rival)
            return;
        var (here, there) = (Controller.Object.Position, rival.Object.Position);
        var reach = Arm + rival.HitableRadius + (_body?.HitableRadius ?? 0);
        if (Clock.Time >= _dancesFrom && Clock.Time < _dancesFrom + Dance)
        {
            feet.MoveTo(there + Vector3.Transform(Turn.Unit((here - there) with { Y = 0 }), Turn.ByYaw(_side * Round)) * (reach + Back));
            return;
        }

        feet.LookTo(there);
        if (Vector3.Distance(here, there) > reach)
        {
            feet.MoveTo(there);
            return;
        }

        feet.Stay();
        if (Clock.Time < _strikesAt)
            return;
        _strikesAt = Clock.Time + Interval + Dice.Looks.Float(0, More);
        (_dancesFrom, _side) = (Clock.Time + 2 * UntilHit, Dice.Looks.Int(0, 2) * 2 - 1);
        Run(IE_Strike(rival));
    }

    private void NoteHit(Hit hit) => WasDisturbed |= (hit.hitter as IOwnable)?.Owner is not EnemyCharacter;

    private IEnumerator IE_Strike(Character rival)
    {
        _animator?.MeleeAttack();
        yield return After.Seconds(UntilHit);
        if (!GoesOn || rival.OrNull()?.Controller.GetModule<AttributesModule>() is not { IsAlive: true, Hits: var health })
            yield break;
        var damage = Math.Min(Loss * health.MaxValue, health.Value - Least * health.MaxValue);
        if (damage > 0)
            rival.Injure(new Hit(_weapon, rival.HitableTransform.Position, Vector3.UnitY, damage));
    }
}
