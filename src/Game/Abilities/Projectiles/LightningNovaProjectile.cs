namespace Quendal.Abilities;

/// <summary>Flies out and home to its caster.</summary>
internal sealed class LightningNovaProjectile : ReturningProjectile;
