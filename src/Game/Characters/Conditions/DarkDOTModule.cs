/*
 * Spreads the carrier's damage over time to characters near him. Each tick goes through Damage,
 * which hurts the carrier by the base method and then calls Explode with the same amount. On
 * death, Explode runs once for each active series.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Dark damage over time. Every tick, and the carrier's death, also strikes those around him.</summary>
internal sealed class DarkDOTModule : BaseDOTModule
{
    [Inject] internal HitEffectFactory? _hitEffectFactory;
    internal float _explosionRange;
    internal Layers _explosionTargetsMask;
    internal int _hitEffectID;

    protected override DamageType Element => DamageType.Dark;

    protected override void OnDeath()
    {
        // Read before base.OnDeath, and from a copy, since blows on others may have effects that
        // change the series.
        foreach (var data in ActiveDOTs.ToArray())
            Explode(GetReducedDamage(data));
        base.OnDeath();
    }

    protected override void Damage(float damage)
    {
        base.Damage(damage);
        Explode(damage);
    }

    private void Explode(float damage)
    {
        var (centre, struck) = (Controller.Object.Position, new List<Collider>());
        _hitEffectFactory?.CreateAsync(_hitEffectID, centre, Quaternion.Identity, null);
        Physics.Overlap(centre, _explosionRange, _explosionTargetsMask, struck);
        foreach (var collider in struck)
        {
            if (collider.Object.Get<Character>() is not { } other || other.Object == Controller.Object)
                continue;
            // Overlap finds colliders, this measures to the position: with range 3, a body whose
            // edge is at 2.5 but position at 3.4 is spared, as 11.56 exceeds 9.
            if (Vector3.DistanceSquared(other.Object.Position, centre) <= _explosionRange * _explosionRange)
                other.GetHit(new Hit(null, other.HitableTransform.Position, Vector3.UnitY, damage, DamageType.Dark), out _);
        }
    }
}
