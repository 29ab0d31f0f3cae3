/*
 * Hands every movement step to the straight flight and adds no steering.
 */
namespace Quendal.Abilities;

/// <summary>Flies straight.</summary>
internal sealed class Projectile : BaseProjectile
{
    protected override bool FliesOn => true;

    protected override void HandleMovement(float step) => FlyStraight(step);
}
