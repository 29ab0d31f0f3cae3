namespace Quendal.Abilities;

/// <summary>Flies straight.</summary>
internal sealed class Projectile : BaseProjectile
{
    protected override void HandleMovement(float step) => Object.Position += Object.Forward * (_speed * step);
}
