namespace Bench;

/// <summary>The shapes of the open scene in arrays, moved and compared one with all others: what one would write without an engine.</summary>
internal sealed class BareRoom
{
    private readonly Shape[] solids, triggers;
    private readonly Vector3[] velocities;
    private readonly bool[,] inside;

    public BareRoom()
    {
        var colliders = World.All<Collider>();
        solids = [.. colliders.Where(collider => !collider.IsTrigger).Select(collider => collider.Measure())];
        var watching = colliders.Where(collider => collider.IsTrigger).ToList();
        triggers = [.. watching.Select(collider => collider.Measure())];
        velocities = [.. watching.Select(collider => collider.Object.Get<Collision.Flight>()?.Velocity ?? default)];
        inside = new bool[triggers.Length, solids.Length];
    }

    public int Told { get; private set; }

    public void Step()
    {
        for (var i = 0; i < triggers.Length; i++)
        {
            var from = triggers[i].Centre;
            if (velocities[i] != Vector3.Zero)
                triggers[i].Centre = Collision.Flight.Next(from, velocities[i], 0.02f);
            var flown = triggers[i].Centre - from;
            var length = flown.Length();
            for (var j = 0; j < solids.Length; j++)
            {
                var touches = solids[j].Touches(triggers[i]);
                if (!touches && !inside[i, j] && length > 0)
                    touches = solids[j].GrownBy(triggers[i]).Cast(from, flown / length, length, out _) <= length;
                if (touches != inside[i, j])
                    Told++;
                inside[i, j] = touches;
            }
        }
    }

    public float Ray(Vector3 from, Vector3 direction, float length)
    {
        foreach (ref readonly var solid in solids.AsSpan())
            if (solid.Cast(from, direction, length, out _) is >= 0 and var distance && distance < length)
                length = distance;
        return length;
    }

    public int Overlap(Vector3 centre, float radius)
    {
        var count = 0;
        foreach (ref readonly var solid in solids.AsSpan())
            count += solid.Touches(centre, radius) ? 1 : 0;
        return count;
    }
}
