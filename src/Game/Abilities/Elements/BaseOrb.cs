/*
 * Acts on colliders that enter it, and remembers when each last got through so that repeated
 * contacts are dropped.
 */
namespace Quendal.Abilities;

/// <summary>Touches each thing at most once a second.</summary>
internal abstract class BaseOrb : Component
{
    private const float MinInteractionDelay = 1;

    private readonly Dictionary<Collider, float> _lastInteracts = [];

    public virtual void RoundEnd() => _lastInteracts.Clear();

    protected abstract void Interact(Collider collider);

    protected override void WhenEntered(Collider collider)
    {
        if (_lastInteracts.TryGetValue(collider, out var last) && Clock.Time - last < MinInteractionDelay)
            return;
        // The time is stored before Interact decides, so a contact it refuses also has to wait out
        // the delay.
        _lastInteracts[collider] = Clock.Time;
        Interact(collider);
    }
}
