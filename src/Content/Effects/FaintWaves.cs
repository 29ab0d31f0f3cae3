namespace Quendal.Content;

/// <summary>Rings that run outwards from a hit are faint from the beginning near a hero whom something is about to strike.</summary>
internal sealed class FaintWaves : Component
{
    internal required Particles[] _waves;

    protected override void WhenActive()
    {
        foreach (var wave in _waves)
            wave.Strength = Restraint.At(Object.Position);
    }
}
