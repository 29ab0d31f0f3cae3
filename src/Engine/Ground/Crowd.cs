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

    private static readonly List<GroundAgent> Agents = [];
    private static readonly Dice Waits = new();
    private static Vector2[] places = [], wishes = [];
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
        if (places.Length < Agents.Count)
            (places, wishes) = (new Vector2[Agents.Count * 2], new Vector2[Agents.Count * 2]);
        for (var i = 0; i < Agents.Count; i++)
        {
            var agent = Agents[i];
            wishes[i] = agent.StepOn() && !agent.Patience.Rests(seconds) ? agent.Wish(seconds, (frame + i) % Turns == 0) : Vector2.Zero;
            places[i] = agent.Place;
        }
        for (var i = 0; i < Agents.Count; i++)
        {
            if (wishes[i] == Vector2.Zero)
                continue;
            var agent = Agents[i];
            places[i] = grid.Move(places[i], Step(i, agent.GivesWay, seconds));
            agent.GoTo(places[i], grid);
            if (agent.GivesWay)
                agent.Patience.Watch(places[i], agent.Speed, seconds, Waits);
        }
    }

    private static Vector2 Step(int walker, bool givesWay, float seconds)
    {
        var (place, velocity) = (places[walker], wishes[walker]);
        var speed = velocity.Length();
        var (lean, aside) = (Vector2.Zero, Vector2.Zero);
        Span<Vector2> standing = stackalloc Vector2[8];
        var count = 0;
        for (var i = 0; i < Agents.Count; i++)
        {
            var away = place - places[i];
            var squared = away.LengthSquared();
            if (squared >= Width * Width || i == walker)
                continue;
            var distance = MathF.Sqrt(squared);
            var side = distance > 0.001f ? away / distance : new Vector2(i < walker ? 1 : -1, 0);
            if (wishes[i] != Vector2.Zero)
            {
                lean += side * ((Width - distance) * Lean);
                continue;
            }
            aside += side * (Width - distance);
            if (count < standing.Length)
                standing[count++] = side;
        }

        if (Blocks(standing[..count], velocity) is >= 0 and var first)
        {
            velocity = Round(velocity, standing[first], speed);
            if (Blocks(standing[..count], velocity) >= 0)
                velocity = Vector2.Zero;
        }
        velocity *= seconds;
        return givesWay ? velocity + AtMost(lean, MostLean * speed * seconds) + AtMost(aside, speed * seconds) : velocity;
    }

    /// <summary>The first of those who stand that the way leads into, or -1.</summary>
    private static int Blocks(ReadOnlySpan<Vector2> standing, Vector2 velocity)
    {
        for (var i = 0; i < standing.Length; i++)
            if (Vector2.Dot(velocity, standing[i]) < -0.001f)
                return i;
        return -1;
    }

    /// <summary>The way past somebody who stands, as fast as before.</summary>
    private static Vector2 Round(Vector2 velocity, Vector2 side, float speed)
    {
        var past = new Vector2(side.Y, -side.X);
        return past * (Vector2.Dot(velocity, past) < 0 ? -speed : speed);
    }

    private static Vector2 AtMost(Vector2 v, float length)
    {
        var own = v.Length();
        return own > length ? v * (length / own) : v;
    }
}
