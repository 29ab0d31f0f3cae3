using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// Charged shots at its front come back; the plain ones, which the hero cannot hold back, only bounce off. It turns slowly and lets its guard down after each
/// blow, as everybody with a heavy shield does: go round it, or wait.
/// </summary>
internal sealed class ShotsTurnedBack : EliteDeed
{
    private const int Spark = 18, SentBack = 33;

    /// <summary>
    /// In earnest he sends out so many of them by himself, all round, so many times, and the next fly where there was a gap. Then he rests, and begins again.
    /// He ends first what he has begun, and stands for so many seconds while their lines are seen, and for some more until they are on their way.
    /// </summary>
    private const int Round = 8, Rounds = 3;

    private const float Gap = 360f / Round, Warning = 0.9f, Leaving = 0.6f, Apart = 1.1f, Rest = 5;

    /// <summary>So much of its strength has the first shot that comes back: it is a lesson.</summary>
    private const float Lesson = 0.25f;

    [Inject] internal GameDesignDatabase? _gdd;

    private ShieldModule? _shield;
    private RangedWeaponCombatModule? _ranged;
    private BaseEnemyModule? _eyes;
    private AimLines? _lines;
    private bool _hasTaught;

    /// <summary>Whether a charged shot that flies that way would come back now.</summary>
    public bool SendsBack(Vector3 way) => _shield?.Stops(way) == true;

    /// <summary>What is seen of it.</summary>
    internal required SceneObject _guard;

    public override void Initialize()
    {
        base.Initialize();
        (_shield, _ranged) = (Controller.GetModule<ShieldModule>(), Controller.GetModule<RangedWeaponCombatModule>());
        _eyes = Controller.GetModule<BaseEnemyModule>();
        _lines = Controller.GetModule<AttackAreaModule>() is { } area ? new AimLines(area, GameLayers.Walls) : null;
        Listen(_shield, Return, (it, h) => it.OnResisted += h, (it, h) => it.OnResisted -= h);
        Listen(Life, () => _lines?.Hide(), (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public override void Prepare(GameDesignDatabase gdd)
    {
        if (ProjectileFactory.IsCreated && gdd.Projectiles.GetValueOrDefault(Spark) is { } spark)
            ProjectileFactory.Instance.Prepare(spark.ProjectileGraphicsID, 2 * Round);
    }

    protected override IEnumerator DoInEarnest()
    {
        for (var times = 1; _ranged is { } weapon; times++)
        {
            while (MultishotAbility.FillsAir || Controller.GetModule<CreatureAbilitiesModule>() is { IsBusy: true })
                yield return null;
            StandStill(Warning + Leaving);
            MultishotAbility.TakeAir(Warning);
            var (ahead, turn) = (Body.Forward, times % 2 * Gap / 2);
            for (var end = Clock.Time + Warning; Clock.Time < end;)
            {
                _lines?.Show(Warning, weapon.Muzzle.Position, ahead, Round, Gap, turn, randomAngleOffset: 0, bounces: 0);
                yield return null;
            }

            _lines?.Hide();
            Times++;
            ShootAllRound(weapon, ahead, turn);
            yield return After.Seconds(times % Rounds > 0 ? Apart : Rest);
        }
    }

    protected override void EachFrame()
    {
        var isUp = Life is { IsAlive: true } && _shield is { UseBlock: true, IsLowered: false };
        if (_guard.Active != isUp)
            _guard.Active = isUp;
        if (isUp && Crown is { IsFought: true })
            Times = Math.Max(Times, 1);
    }

    private void Return(IBlockable stopped)
    {
        if (stopped is not BaseProjectile { Hitter: PlayerChargeRangedWeaponCombatModule } || _ranged is not { Muzzle.Position: var from } weapon
            || _eyes?.Enemy is not { } hero || _gdd?.Projectiles.GetValueOrDefault(Spark) is not { } spark)
            return;
        var way = Turn.Along((hero.HitableTransform.Position - from) with { Y = 0 });
        GuaranteedRandom.Unteach(Words); // of the next one he is told again
        var strength = _hasTaught ? 1 : Lesson;
        _hasTaught = true;
        ProjectileFactory.Instance.CreateAsync<SentBackProjectile>(SentBack, from, way, weapon.IgnoredLayers, weapon, weapon.HandleHit, null, 1, 0, 0, shot =>
        {
            shot.Strength = strength;
            shot.Release(spark.Speed);
        }, weapon.Owner);
    }

    private void ShootAllRound(RangedWeaponCombatModule weapon, Vector3 ahead, float turn)
    {
        if (_gdd?.Projectiles.GetValueOrDefault(Spark) is not { } spark)
            return;
        ProjectileFactory.Instance.Create(spark, new VolleyOrder
        {
            Hitter = weapon,
            OnHit = (shot, target) => weapon.HandleHit(shot, target),
            From = weapon.Muzzle.Position,
            To = weapon.Muzzle.Position + ahead,
            Count = Round,
            Angle = Gap,
            AngleOffset = turn,
            IgnoredLayers = weapon.IgnoredLayers,
            Owner = weapon.Owner,
        });
    }
}
