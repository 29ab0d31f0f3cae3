using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Moves all agents. A walking agent slides round standing ones and only nudges other walking ones: kept apart strictly, a crowd never gets through a door.
/// Agents are never pushed; they step aside at their own speed.
/// </summary>
internal static partial class Crowd
{
    /// <summary>Each agent finds its path anew every sixth frame, in turns.</summary>
    private const int Turns = 6;

    private const float Lean = 0.25f, MostLean = 0.4f, MostShy = 0.8f;

    /// <summary>
    /// Overlaps up to these depths are ignored, or a crowd would tremble. A waiting agent lets others come closer, and one that was ordered to stand makes room
    /// only when it is half inside another.
    /// </summary>
    private const float Light = 0.04f, LightWhileWaiting = 0.12f, LightWhileStanding = 0.2f;

    /// <summary>The metres between two bodies with which one is no longer in the other's way.</summary>
    private const float RoomToGo = 0.5f;

    private static readonly List<GroundAgent> Agents = [];
    private static readonly Dice Waits = new();
    private static Walker[] _walkers = [];
    private static int _frame;

    static Crowd()
    {
        Waits.Seed(0);
        Statics.OnReset(() =>
        {
            Agents.Clear();
            Waits.Seed(0);
            _frame = 0;
        });
    }

    /// <summary>The hero comes first.</summary>
    public static void Add(GroundAgent agent) => Agents.Insert(agent.GivesWay ? Agents.Count : 0, agent);

    public static void Remove(GroundAgent agent) => Agents.Remove(agent);

    public static ReadOnlySpan<GroundAgent> All => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Agents);

    public static void Walk(float seconds)
    {
        if (!(seconds > 0) || Ground.Grid is not { } grid)
            return;
        _frame++;
        if (_walkers.Length < Agents.Count)
            _walkers = new Walker[Agents.Count * 2];
        for (var i = 0; i < Agents.Count; i++)
            _walkers[i].Place = Agents[i].Place;
        for (var i = 0; i < Agents.Count; i++)
            _walkers[i] = Begin(Agents[i], seconds, (_frame + i) % Turns == 0);
        for (var i = 0; i < Agents.Count; i++)
        {
            ref var walker = ref _walkers[i];
            if (walker.Speed == 0)
                continue;
            var floor = Agents[i].Floor ?? grid;
            var step = Step(i, seconds) + OffWalls(walker, floor, seconds);
            if (walker.Stands)
                step = NotIntoHero(Agents[i], step);

            // an agent that only makes room does not step into a wall for it
            if (step == Vector2.Zero || (!walker.Walks && !Agents[i].Fits(new Vector3(step.X, 0, step.Y))))
                continue;
            walker.Place = floor.Move(walker.Place, step);
            Agents[i].GoTo(walker.Place, floor);
        }
        for (var i = 0; i < Agents.Count; i++)
            if (_walkers[i].Walks)
                Agents[i].Gait.Watch(_walkers[i].Place, _walkers[i].Speed, seconds, Waits);
    }

    private static Walker Begin(GroundAgent agent, float seconds, bool looksAnew)
    {
        var onGround = agent.StepOn(seconds);
        var walker = new Walker { Place = agent.Place, Radius = agent.Radius, GivesWay = agent.GivesWay, Light = Light };
        if (!onGround)
            return walker;
        var wish = agent.Wish(seconds, looksAnew);
        wish *= LetAhead(agent, wish);
        if (wish == Vector2.Zero)
        {
            (walker.Stands, walker.Light) = (true, LightWhileStanding);
            walker.Speed = agent is { GivesWay: true, StandsFirm: false } ? agent.Speed : 0;
            return walker;
        }
        walker.Speed = wish.Length();
        if (agent.GivesWay && agent.Gait.Waits(seconds) && IsHeldUp(agent, wish))
            walker.Light = LightWhileWaiting;
        else
            walker.Velocity = wish;
        return walker;
    }

    /// <summary>Whoever waits walks on as soon as nobody is before it.</summary>
    private static bool IsHeldUp(GroundAgent agent, Vector2 wish)
    {
        foreach (var other in Agents)
            if (other != agent && other.Place - agent.Place is var way && Vector2.Dot(way, wish) > 0
                && way.Length() < agent.Radius + other.Radius + RoomToGo)
                return true;
        agent.Gait.GoOn();
        return false;
    }

    private static Vector2 Step(int index, float seconds)
    {
        var walker = _walkers[index];
        var (lean, aside) = (Vector2.Zero, Vector2.Zero);
        var farthest = walker.Speed * seconds;
        var reach = walker.Walks ? walker.Radius + farthest : walker.Radius;
        Span<Vector2> standing = stackalloc Vector2[8];
        var count = 0;
        for (var i = 0; i < Agents.Count; i++)
        {
            // the hero goes round giants only: whoever is small he parts, whether keys or the mouse lead him
            if (!walker.GivesWay && _walkers[i].Radius < Ways.Wide)
                continue;
            var away = walker.Place - _walkers[i].Place;
            var squared = away.LengthSquared();
            var (near, width) = (reach + _walkers[i].Radius, walker.Radius + _walkers[i].Radius);
            if (squared >= near * near || i == index || (walker.Stands && !_walkers[i].Displaces(walker)))
                continue;
            var distance = MathF.Sqrt(squared);
            var side = distance > 0.001f ? away / distance : new Vector2(i < index ? 1 : -1, 0);
            var room = side * MathF.Max(width - walker.Light - distance, 0);
            if (_walkers[i].Walks)
            {
                lean += room * Lean;
                continue;
            }
            aside += room;
            if (count < standing.Length)
                standing[count++] = side;
        }

        ref var gait = ref Agents[index].Gait;
        var step = Past(standing[..count], walker.Velocity, walker.Speed, ref gait) * seconds;
        if (walker.GivesWay)
            step += AtMost(lean, MostLean * farthest) + AtMost(aside, farthest);
        return gait.Smooth(step / seconds, count > 0, seconds) * seconds;
    }

    /// <summary>A wide agent keeps off the walls where there is room, and still gets through where there is none.</summary>
    private static Vector2 OffWalls(in Walker walker, GroundGrid grid, float seconds)
    {
        if (!walker.Walks || walker.Radius <= GroundGrid.Radius)
            return Vector2.Zero;
        var missing = walker.Radius - grid.At(walker.Place, out var outward);
        return missing > 0 ? AtMost(outward * missing, MostShy * walker.Speed * seconds) : Vector2.Zero;
    }

    /// <summary>
    /// Steers round the first standing agent in the way at the same speed, and round further
    /// ones on the same side. If that side is blocked too, the agent stops.
    /// </summary>
    private static Vector2 Past(ReadOnlySpan<Vector2> standing, Vector2 velocity, float speed, ref Gait gait)
    {
        if (FirstInWay(standing, velocity) is not (>= 0 and var first))
            return velocity;
        var past = new Vector2(standing[first].Y, -standing[first].X);
        velocity = past * (gait.SideToPass(Vector2.Dot(velocity, past)) * speed);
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

    /// <summary>One agent in this frame. Without velocity it stands or waits, and may step aside as fast as its speed allows.</summary>
    private struct Walker
    {
        public Vector2 Place, Velocity;
        public float Radius, Speed, Light;
        public bool GivesWay, Stands;

        public readonly bool Walks => Velocity != Vector2.Zero;

        /// <summary>Whether one that was ordered to stand makes room for this agent: not for passers-by, and no giant does for anybody smaller.</summary>
        public readonly bool Displaces(in Walker standing) => !Walks && (standing.Radius < Ways.Wide || Radius >= Ways.Wide);
    }
}
