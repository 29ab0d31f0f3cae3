/*
 * Turns a touch into damage: Attack drops a null target, and Hit passes any other to the inherited
 * Strike with this module as the source.
 */
using Quendal.Abilities;

namespace Quendal.Dungeon;

/// <summary>Hurts by touch: spikes, blades, flames.</summary>
internal sealed class TrapCombatModule : BaseTrapCombatModule, IDamageSource
{
    public float DamageCoeff => 1;

    public Vector3 DamageSourcePosition => Object.Position;

    public Vector3 DamageDirection => Object.Forward;

    public override void Attack(IHitable? hitable)
    {
        if (hitable is not null)
            Hit(hitable);
    }

    public void Hit(IHitable target) => Strike(this, target);
}
