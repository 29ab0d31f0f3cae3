namespace Quendal.Dungeon;

/// <summary>Attracts particles to itself, the faster the older they are.</summary>
internal sealed class ParticleAttractor : Component
{
    internal required Particles AffectedParticles;

    /// <summary>The threshold: the share of its life after which a particle is attracted. From 1 on it jumps, in its last moment.</summary>
    internal float ActivationTreshold = 1;

    protected override void EachFrameLate()
    {
        var target = AffectedParticles.Local ? Object.Position - AffectedParticles.Object.Position : Object.Position;
        foreach (ref var particle in AffectedParticles.Living)
        {
            var age = 1 - particle.Left;
            if (age < ActivationTreshold)
                continue;
            var share = ActivationTreshold < 1 ? (age - ActivationTreshold) / (1 - ActivationTreshold) : 1;
            particle.Velocity = Vector3.Zero;
            particle.Position = Vector3.Lerp(particle.Position, target, Math.Min(share * share, 1));
        }
    }
}
