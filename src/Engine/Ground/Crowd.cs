using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Lets all agents walk. Who walks slides round those who stand and only leans on others who walk: kept apart strictly, a crowd never gets through
/// a door. Nobody is thrown; they step aside on their own legs.
/// </summary>
internal static class Crowd
{
    private const float Width = 2 * GroundGrid.Radius;

    /// <summary>Each looks for its way anew every sixth frame, in turns.</summary>
    private const int Turns = 6;

    private const float Lean = 0.25f, MostLean = 0.4f;

    /// <summary>Who waits lets others stand this close, or a waiting crowd would never come to rest.</summary>
    private const float CloseWhileWaiting = 0.85f;

    private static readonly List<GroundAgent> Agents = [];
    private static readonly Dice Waits = new();
    private static Walker[] walkers = [];
    private static int frame;

    static Crowd() => Statics.OnReset(() =>
    {
        Agents.Clear();
        Waits.Seed(0);
        frame = 0;
    });

    public static void Add(GroundAgent agent) => Agents.Add(agent);

    public static void Remove(GroundAgent agent) => Agents.Remove(agent);

    public static void Walk(float seconds)
    {
        if (!(seconds > 0) || Ground.Grid is not { } grid)
            return;
        frame++;
        if (walkers.Length < Agents.Count)
            walkers = new Walker[Agents.Count * 2];
        for (var i = 0; i < Agents.Count; i++)
        {
            var agent = Agents[i];
            var wish = agent.StepOn() ? agent.Wish(seconds, (frame + i) % Turns == 0) : Vector2.Zero;
            var waits = wish != Vector2.Zero && agent.GivesWay && agent.Patience.Waits(seconds);
            walkers[i] = new Walker { Place = agent.Place, Velocity = waits ? Vector2.Zero : wish, Speed = wish.Length(), GivesWay = agent.GivesWay };
        }
        for (var i = 0; i < Agents.Count; i++)
        {
            ref var walker = ref walkers[i];
            if (walker.Speed == 0 || Step(i, seconds) is var step && step == Vector2.Zero)
                continue;
            walker.Place = grid.Move(walker.Place, step);
            Agents[i].GoTo(walker.Place, grid);
        }
        for (var i = 0; i < Agents.Count; i++)
            if (walkers[i].Velocity != Vector2.Zero)
                Agents[i].Patience.Watch(walkers[i].Place, walkers[i].Speed, seconds, Waits);
    }

    private static Vector2 Step(int index, float seconds)
    {
        var walker = walkers[index];
        var (lean, aside) = (Vector2.Zero, Vector2.Zero);
        var width = walker.Velocity == Vector2.Zero ? Width * CloseWhileWaiting : Width;
        Span<Vector2> standing = stackalloc Vector2[8];
        var count = 0;
        for (var i = 0; i < Agents.Count; i++)
        {
            var away = walker.Place - walkers[i].Place;
            var squared = away.LengthSquared();
            if (squared >= width * width || i == index)
                continue;
            var distance = MathF.Sqrt(squared);
            var side = distance > 0.001f ? away / distance : new Vector2(i < index ? 1 : -1, 0);
            if (walkers[i].Velocity != Vector2.Zero)
            {
                lean += side * ((width - distance) * Lean);
                continue;
            }
            aside += side * (width - distance);
            if (count < standing.Length)
                standing[count++] = side;
        }

        var velocity = Past(standing[..count], walker.Velocity, walker.Speed) * seconds;
        var farthest = walker.Speed * seconds;
        return walker.GivesWay ? velocity + AtMost(lean, MostLean * farthest) + AtMost(aside, farthest) : velocity;
    }

    /// <summary>Round the first who stands in the way, as fast as before; who has another in the way then stops.</summary>
    private static Vector2 Past(ReadOnlySpan<Vector2> standing, Vector2 velocity, float speed)
    {
        if (FirstInWay(standing, velocity) is not (>= 0 and var first))
            return velocity;
        var past = new Vector2(standing[first].Y, -standing[first].X);
        velocity = past * (Vector2.Dot(velocity, past) < 0 ? -speed : speed);
        return FirstInWay(standing, velocity) < 0 ? velocity : Vector2.Zero;
    }

    private static int FirstInWay(ReadOnlySpan<Vector2> standing, Vector2 velocity)
    {
        for (var i = 0; i < standing.Length; i++)
            if (Vector2.Dot(velocity, standing[i]) < -0.001f)
                return i;
        return -1;
    }

    private static Vector2 AtMost(Vector2 v, float length)
    {
        var own = v.Length();
        return own > length ? v * (length / own) : v;
    }

    /// <summary>One agent in this frame. No speed: it stands as ordered. Speed without velocity: it waits, and may step aside.</summary>
    private struct Walker
    {
        public Vector2 Place, Velocity;
        public float Speed;
        public bool GivesWay;
    }
}
