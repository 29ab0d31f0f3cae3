using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>A handicap for the rest of the run, until it is cleansed. Its values come from its design record by name.</summary>
internal abstract class BaseCurse
{
    public int ID { get; set; }

    public abstract void Activate();

    public abstract void Deactivate();

    /// <summary>Takes a share of the full health, but never the last point of it.</summary>
    protected static void Hurt(AttributesModule? attributes, float share)
    {
        if (attributes?.Hits is { Value: > 1 } health)
            health.Value -= Math.Min(health.MaxValue * share, health.Value - 1);
    }
}
