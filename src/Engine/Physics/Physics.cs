using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// What touches what. Nothing here moves or pushes: code moves things, collision tells. Queries see solid colliders that are on, with the poses of this
/// very moment, and never triggers.
/// </summary>
public static class Physics
{
    private const int StepsBetweenTidying = 50;

    private static readonly List<Trigger> Triggers = [];
    private static int _steps;

    static Physics() => Statics.OnReset(() =>
    {
        Solids.Clear();
        Triggers.Clear();
    });

    internal static ColliderTable Solids { get; } = new();

    /// <summary>The nearest collider on the way, except one the ray starts in. A direction or length of zero hits nothing.</summary>
    public static bool Ray(Vector3 from, Vector3 direction, float length, Layers mask, out RayHit nearest)
    {
        nearest = default;
        direction = Turn.Unit(direction);
        if (direction == Vector3.Zero || !(length > 0))
            return false;
        var row = Solids.Cast(from, direction, ref length, mask.Bits, out var normal);
        if (row < 0)
            return false;
        nearest = new RayHit(Solids.Owner(row), from + direction * length, normal, length);
        return true;
    }

    /// <summary>Lists, in order of their creation, the colliders that reach into the sphere. Empties the list first.</summary>
    public static void Overlap(Vector3 centre, float radius, Layers mask, List<Collider> result)
    {
        result.Clear();
        var reach = new Vector3(radius);
        foreach (var row in Solids.Near(new Box(centre - reach, centre + reach), mask.Bits))
            if (Solids.Shape(row).Touches(centre, radius))
                result.Add(Solids.Owner(row));
    }

    internal static void Add(Trigger trigger)
    {
        if (trigger.IsListed)
            return;
        trigger.IsListed = true;
        Triggers.Add(trigger);
    }

    /// <summary>Before anything moves: notes where flying triggers stand, so that nothing done between steps is swept.</summary>
    internal static void BeginStep()
    {
        if (++_steps % StepsBetweenTidying == 0)
            Tidy();
        foreach (var trigger in Triggers)
            trigger.NoteStart();
    }

    /// <summary>After all have moved: each trigger compares whom it touches with whom it knew, and tells its object.</summary>
    internal static void TellTriggers()
    {
        // triggers that a message switches on for the first time wait for the next step
        var count = Triggers.Count;
        for (var i = 0; i < count; i++)
            Triggers[i].Look();
    }

    private static void Tidy()
    {
        Solids.Tidy();
        Triggers.RemoveAll(static trigger => !trigger.StaysListed());
    }
}
