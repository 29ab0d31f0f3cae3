using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// Two of a kind shoot from two sides at once, and their ways cross where the enemy stands: whoever steps out of one steps along the other. He goes between the
/// two, or breaks one of them off: then the other holds back, too.
/// </summary>
internal sealed class CrosswiseAbility : StrikingAbility
{
    /// <summary>Degrees between the two, as the enemy sees them: from a narrower angle one step leaves both ways.</summary>
    private const float Narrowest = 50, Widest = 130;

    /// <summary>Seconds from one pair's shots to the next pair's, and for which also whoever joins late shows his way.</summary>
    private const float Apart = 5, Shortest = 0.7f;

    /// <summary>Metres by which both ways are longer than those of other shots: they cross, and do not end there.</summary>
    private const float Past = 1.2f;

    private const string Between = "combat/between";

    private static double _lastPair;

    private RangedWeaponCombatModule? _weapon;
    private CreatureAbilitiesModule? _abilities;
    private ReactionModule? _reaction;
    private DazeModule? _daze;
    private AimLines? _lines;
    private CrosswiseAbility? _other;
    private Vector3 _place;
    private float _shootsAt;

    static CrosswiseAbility() => Statics.OnReset(() => _lastPair = double.NegativeInfinity);

    public override bool GoesAlong => _other is not null;

    public override bool HasLapsed => !CanCast();

    private bool IsFree => Caster is Character { IsAlive: true } && _other is null && _daze is not { IsDazed: true } && _abilities is { IsBusy: false };

    public override void Initialize()
    {
        base.Initialize();
        (_weapon, _abilities) = (Caster.Controller.GetModule<RangedWeaponCombatModule>(), Caster.Controller.GetModule<CreatureAbilitiesModule>());
        (_reaction, _daze) = (Caster.Controller.GetModule<ReactionModule>(), Caster.Controller.GetModule<DazeModule>());
        if (_attackAreaModule is { } area)
            _lines = new AimLines(area, GameLayers.Walls);
    }

    /// <summary>Whoever is asked for goes along.</summary>
    public override bool CanCast() => _other is not null
        || (Clock.TotalTime - _lastPair > Apart && _enemyModule?.Enemy is { } enemy && Sees(enemy) && FindOther(enemy) is not null);

    /// <summary>Until both have shot, whatever ends it for one of them ends it for the other, too.</summary>
    public override void StopCasting()
    {
        base.StopCasting();
        _lines?.Hide();
        _reaction?.IsAiming = false;
        if (_other is not { } other)
            return;
        (_other, other._other) = (null, null);
        other._abilities?.StopCasting();
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        if (_other is null && _enemyModule?.Enemy is { } enemy && FindOther(enemy) is { } other)
        {
            (_other, other._other, _lastPair) = (other, this, Clock.TotalTime);
            _place = other._place = enemy.HitableTransform.Position;
            _shootsAt = other._shootsAt = Clock.Time + TargetDuration;
            RunScreens.Get<CaptionController>()?.Tell(Between, CaptionWeight.Danger, Caster as Character, TargetDuration);
        }

        if (_other is not null)
        {
            _reaction?.IsAiming = true;
            _animator?.SetCasting(true);
            var seconds = Math.Max(_shootsAt - Clock.Time, Shortest);
            yield return IE_Announce(seconds, () => Aim(seconds));
            _other = null;
            _lines?.Hide();
            _reaction?.IsAiming = false;
            _animator?.SetCasting(false);
            Shoot();
            yield return IE_Rest(RestDuration, canMiss: false);
        }

        Finish(callback);
    }

    private bool Sees(Character enemy) => CanHit(enemy) && InCastDistance(enemy)
        && _weapon?._lineOfSightModule?.StopsShots(enemy.HitableTransform.Position) != true;

    private CrosswiseAbility? FindOther(Character enemy)
    {
        CrosswiseAbility? found = null;
        var here = Caster.Object.Position - enemy.Object.Position;
        foreach (var creature in Everybody.Here)
            if (found is null && creature != Caster && Turn.Angle(here, creature.Object.Position - enemy.Object.Position) is >= Narrowest and <= Widest
                && ReadyOne(creature) is { IsFree: true } one && one.Sees(enemy))
                found = one;
        return found;
    }

    /// <summary>Whoever goes along need not have rested for the whole time.</summary>
    private static CrosswiseAbility? ReadyOne(Character creature) => creature.Controller.GetModule<CreatureAbilitiesModule>()?.Slots.Find(
        static slot => slot.Ability is CrosswiseAbility && slot.GetCooldownTime() <= slot.Ability.Cooldown / 2)?.Ability as CrosswiseAbility;

    private void Shoot()
    {
        _weapon?.FliesPast = Past;
        _weapon?.ShotTo(_place);
        _weapon?.FliesPast = 0;
    }

    private void Aim(float seconds)
    {
        if (_weapon is not { } weapon)
            return;
        _movementModule?.Stay();
        _movementModule?.LookTo(_place);
        var from = weapon.Muzzle.Position;
        _lines?.Show(
            seconds, from, Turn.Unit((_place - from) with { Y = 0 }), count: 1, angle: 0, angleOffset: 0, randomAngleOffset: 0, bounces: 0,
            weapon.GetAttackRange + Past);
    }
}
