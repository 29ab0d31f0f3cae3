using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>
/// Charged shots at its front come back; the plain ones, which the hero cannot hold back, only bounce off. It turns slowly and lets its guard down after each
/// blow, as everybody with a heavy shield does: go round it, or wait.
/// </summary>
internal sealed class ShotsTurnedBack : EliteDeed
{
    private const int Spark = 18;

    [Inject] internal GameDesignDatabase? _gdd;

    private ShieldModule? _shield;
    private RangedWeaponCombatModule? _ranged;

    /// <summary>What is seen of it.</summary>
    internal required SceneObject _guard;

    public override void Initialize()
    {
        base.Initialize();
        (_shield, _ranged) = (Controller.GetModule<ShieldModule>(), Controller.GetModule<RangedWeaponCombatModule>());
        Listen(_shield, Return, (it, h) => it.OnResisted += h, (it, h) => it.OnResisted -= h);
    }

    protected override void EachFrame()
    {
        var isUp = Life is { IsAlive: true } && _shield is { IsLowered: false };
        if (_guard.Active != isUp)
            _guard.Active = isUp;
    }

    private void Return(IBlockable stopped)
    {
        if (stopped is not BaseProjectile { Hitter: PlayerChargeRangedWeaponCombatModule })
            return;
        if (_ranged is not { } weapon || Controller.GetModule<BaseEnemyModule>()?.Enemy is not { } enemy
            || _gdd?.Projectiles.GetValueOrDefault(Spark) is not { } spark)
            return;
        ProjectileFactory.Instance.Create(spark, new VolleyOrder
        {
            Hitter = weapon,
            OnHit = (shot, target) => weapon.HandleHit(shot, target),
            From = weapon.Muzzle.Position,
            To = enemy.HitableTransform.Position,
            IgnoredLayers = weapon.IgnoredLayers,
            Owner = weapon.Owner,
        });
    }
}
