using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// What an agent remembers of its walk. An agent that makes no headway for a moment stands for a
/// second or two and then tries again; the others get through meanwhile.
/// </summary>
internal struct Gait
{
    private const float Moment = 0.5f, Headway = 0.25f;

    private const float KeepsSide = 1, Swing = 8, Creep = 0.1f;

    private Vector2 velocity;
    private Vector2 since;
    private float watched, waits, side, keepsSide;

    public bool Waits(float seconds)
    {
        if (waits <= 0)
            return false;
        waits -= seconds;
        watched = 0;
        return true;
    }

    /// <summary>
    /// The side to pass on, 1 or -1: the nearer one at first, and then the same for a while, or it would oscillate between two standing agents.
    /// </summary>
    public float SideToPass(float nearer)
    {
        if (keepsSide <= 0)
            side = nearer < 0 ? -1 : 1;
        keepsSide = KeepsSide;
        return side;
    }

    /// <summary>Among others it changes its velocity gradually, or it would zigzag round them, and does not creep.</summary>
    public Vector2 Smooth(Vector2 wanted, bool amongOthers, float seconds)
    {
        velocity = amongOthers ? Vector2.Lerp(velocity, wanted, MathF.Min(Swing * seconds, 1)) : wanted;
        if (amongOthers && velocity.LengthSquared() < Creep * Creep)
            velocity = Vector2.Zero;
        return velocity;
    }

    public void Watch(Vector2 place, float speed, float seconds, Dice dice)
    {
        if (watched == 0)
            since = place;
        watched += seconds;
        keepsSide -= seconds;
        if (watched < Moment)
            return;
        if (Vector2.Distance(since, place) < speed * Moment * Headway)
            waits = dice.Float(1, 2);
        watched = 0;
    }
}
