/*
 * Serves as the hand-written yardstick for the collision bench. The constructor measures the
 * colliders of the scene into arrays, so the scene must be complete by then; afterwards Step moves
 * the triggers within these arrays and counts in Told each touch that begins or ends.
 */
namespace Bench;

/// <summary>The shapes of the open scene in arrays, moved and compared one with all others: what one would write without an engine.</summary>
internal sealed class BareRoom
{
    private readonly Shape[] _solids, _triggers;
    private readonly Vector3[] _velocities;
    private readonly bool[,] _inside;

    public BareRoom()
    {
        var colliders = World.All<Collider>();
        _solids = [.. colliders.Where(collider => !collider.IsTrigger).Select(collider => collider.Measure())];
        var watching = colliders.Where(collider => collider.IsTrigger).ToList();
        _triggers = [.. watching.Select(collider => collider.Measure())];
        // Index i means the same trigger here as in _triggers. One without a Flight gets zero and
        // stays where it is.
        _velocities = [.. watching.Select(collider => collider.Object.Get<Collision.Flight>()?.Velocity ?? default)];
        // Starts out all false, so the first Step counts the touches that exist already.
        _inside = new bool[_triggers.Length, _solids.Length];
    }

    public int Told { get; private set; }

    public void Step()
    {
        for (var i = 0; i < _triggers.Length; i++)
        {
            var from = _triggers[i].Centre;
            if (_velocities[i] != Vector3.Zero)
                _triggers[i].Centre = Collision.Flight.Next(from, _velocities[i], 0.02f);
            var flown = _triggers[i].Centre - from;
            var length = flown.Length();
            for (var j = 0; j < _solids.Length; j++)
            {
                var touches = _solids[j].Touches(_triggers[i]);
                // Catches a shot that jumps over a thin wall: at 20 m/s a step of 0.02 s covers
                // 0.4 m, while a wall may be 0.2 m deep. A trigger at rest is left out, as its
                // length of 0 would be the divisor below.
                if (!touches && !_inside[i, j] && length > 0)
                    touches = _solids[j].GrownBy(_triggers[i]).Cast(from, flown / length, length, out _) <= length;
                if (touches != _inside[i, j])
                    Told++;
                _inside[i, j] = touches;
            }
        }
    }

    public float Ray(Vector3 from, Vector3 direction, float length)
    {
        // Each hit shortens the length, so a later solid counts only if it is nearer; without a
        // hit the full length comes back.
        foreach (ref readonly var solid in _solids.AsSpan())
            if (solid.Cast(from, direction, length, out _) is >= 0 and var distance && distance < length)
                length = distance;
        return length;
    }

    public int Overlap(Vector3 centre, float radius)
    {
        var count = 0;
        foreach (ref readonly var solid in _solids.AsSpan())
            count += solid.Touches(centre, radius) ? 1 : 0;
        return count;
    }
}
