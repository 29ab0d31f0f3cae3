using System.Collections;
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Throws a lit bomb that sticks to the enemy, until he touches somebody: then that one has it. It bursts on whoever has it in the end, and among creatures
/// also on those around.
/// </summary>
internal sealed class ParcelAbility : ClingingAbility
{
    /// <summary>The effect that shows it.</summary>
    private const int Thing = 8;

    /// <summary>The share of their health that it takes from creatures, and how far it flings them, in metres and seconds.</summary>
    private const float OfOthers = 0.85f, Fling = 2.2f, FlingTime = 0.3f;

    /// <summary>Metres over the thrower's head at which he holds it.</summary>
    private const float Raised = 2.1f;

    private Parcel? _inHand;

    /// <summary>The radius in which it bursts among creatures.</summary>
    public float Range { get; set; }

    /// <summary>What has left his hand burns on.</summary>
    public override void StopCasting()
    {
        base.StopCasting();
        if (_inHand is null)
            return;
        _inHand.ReturnToPool?.Invoke();
        _inHand = null;
        End();
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        if (_enemyModule?.Enemy is not { } enemy)
        {
            Finish(callback);
            yield break;
        }

        Begin(TargetDuration + Parcel.Flight + Duration);
        _movementModule?.Stay();
        Aim(true);
        _vfxFactory?.CreateAsync(Thing, Caster.Object.Position + Vector3.UnitY * Raised, Quaternion.Identity, effect => _inHand = effect as Parcel);
        _inHand?.Raise(Range);
        yield return IE_Announce(TargetDuration, () =>
        {
            _movementModule?.LookTo(enemy.Object.Position);
            _inHand?.Object.Position = Caster.Object.Position + Vector3.UnitY * Raised;
        });

        Aim(false);
        _inHand?.Throw(enemy, Duration, End, Burst);
        _inHand = null;
        yield return IE_Rest(RestDuration, canMiss: false);
        Finish(callback);
    }

    private void Burst(Vector3 place, List<Character> struck)
    {
        foreach (var one in struck)
        {
            if (one is not EnemyCharacter other)
            {
                ComputeDamage(this, out var damage, out var isCritical, DamageType);
                Strike(one, new Hit(this, one.HitableTransform.Position, Vector3.UnitY, damage, DamageType, isCritical));
                continue;
            }

            StrikeInstead(other, OfOthers);
            other.Controller.GetModule<DazeModule>()?.Trip();
            other.Knockback(other.Object.Position - place, Fling, FlingTime);
        }
    }
}
