/*
 * Answers a charge released in vain with a shot for show. Shoot picks its look and direction and
 * turns the hero, then Fly moves it frame by frame for a fixed time. The skittles are chosen
 * before the flight, so Fly can aim at them and strike them itself at its end.
 */
using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// The charge button answers also where nobody is: the hero shoots into the air. That shot looks like his real ones, so that what he has gained can be tried,
/// and touches nothing but skittles.
/// </summary>
internal sealed class ShotIntoTheAir : BaseModule
{
    /// <summary>
    /// Seconds, then metres a second ahead and upward: without skittles the shot ends about 1 m
    /// ahead and 3 m up.
    /// </summary>
    private const float Flight = 0.4f, Speed = 2.5f, Rise = 7.5f;

    internal required SceneObject _muzzle;
    internal required SoundController _voice, _chargedVoice;

    [Inject] internal HitEffectFactory? _effects;

    private BaseEnemyModule? _eyes;
    private AttributesModule? _life;

    public override void Initialize()
    {
        base.Initialize();
        (_eyes, _life) = (Controller.GetModule<BaseEnemyModule>(), Controller.GetModule<AttributesModule>());
        Listen(Controller.GetModule<ChargeAttackModule>(), Shoot, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
    }

    private void Shoot(float charge)
    {
        if (_eyes?.Enemy is not null || _life is not { Hits.Value: > 0 })
            return;
        var isCharged = charge >= 1;
        var weapon = isCharged ? Controller.GetModule<PlayerChargeRangedWeaponCombatModule>() : Controller.GetBow();
        if (weapon is null || Shots.All.Get(weapon.ProjectileGraphicsID) is not { } look)
            return;
        // A zero direction cannot be aimed along, so he then shoots where he faces.
        var ahead = Controller.GetModule<ChargeAimModule>() is { PointedWay: var pointed } && pointed != default ? pointed : Controller.Object.Forward;
        Controller.GetModule<MovementModule>()?.LookDirection(ahead);
        Controller.GetModule<CharacterAnimator>()?.RangedAttack();
        (isCharged ? _chargedVoice : _voice).Play(0);
        Run(Fly(look, ahead, isCharged, SkittlePins.Before(Controller.Object.Position, ahead)));
    }

    private IEnumerator Fly(Template look, Vector3 ahead, bool isCharged, SkittlePins? pins)
    {
        // Velocity, not direction: the distance to a point 1 m above the pins' position, divided
        // by Flight, brings the shot there just as its time ends.
        var way = pins is null ? ahead * Speed + Vector3.UnitY * Rise : (pins.Object.Position + Vector3.UnitY - _muzzle.Position) / Flight;
        var shot = look.Create(null, _muzzle.Position, Turn.Along(way));
        // Without its collider it meets nothing on the way, so the pins have to be struck by hand
        // below.
        shot.Get<Collider>()?.Enabled = false;
        Controller.GetModule<HeroGains>()?.Dress(shot, weight: 1);
        for (var age = 0f; age < Flight; age += Clock.Delta)
        {
            shot.Position += way * Clock.Delta;
            yield return null;
        }

        // The pins may have gone during the flight.
        pins.OrNull()?.Hit(shot.Position, way);
        _effects?.CreateAsync(isCharged ? HitEffects.ChargeHits : HitEffects.Spark, shot.Position, Quaternion.Identity, null);
        shot.Destroy();
    }
}
