using System.Numerics;

namespace Quendal.Engine;

/// <summary>Who makes no headway for a moment stands for a second or two and then tries again; the others get through meanwhile.</summary>
internal struct Patience
{
    private const float Moment = 0.5f, Headway = 0.25f;

    private Vector2 since;
    private float watched, waits;

    public bool Waits(float seconds)
    {
        if (waits <= 0)
            return false;
        waits -= seconds;
        watched = 0;
        return true;
    }

    public void Watch(Vector2 place, float speed, float seconds, Dice dice)
    {
        if (watched == 0)
            since = place;
        watched += seconds;
        if (watched < Moment)
            return;
        if (Vector2.Distance(since, place) < speed * Moment * Headway)
            waits = dice.Float(1, 2);
        watched = 0;
    }
}
