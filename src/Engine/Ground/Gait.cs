using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// What an agent remembers of its walk. An agent that makes no headway for a moment stands for a
/// second or two and then tries again, or as soon as nobody is before it; the others get through meanwhile.
/// </summary>
internal struct Gait
{
    private const float Moment = 0.5f, Headway = 0.25f;

    private const float KeepsSide = 1, Swing = 8, Creep = 0.1f;

    private Vector2 _velocity;
    private Vector2 _since;
    private float _watched, _waits, _side, _keepsSide;

    public readonly bool IsWaiting => _waits > 0;

    public bool Waits(float seconds)
    {
        if (_waits <= 0)
            return false;
        _waits -= seconds;
        _watched = 0;
        return true;
    }

    public void GoOn() => _waits = 0;

    /// <summary>
    /// The side to pass on, 1 or -1: the nearer one at first, and then the same for a while, or it would oscillate between two standing agents.
    /// </summary>
    public float SideToPass(float nearer)
    {
        if (_keepsSide <= 0)
            _side = nearer < 0 ? -1 : 1;
        _keepsSide = KeepsSide;
        return _side;
    }

    /// <summary>Among others it changes its velocity gradually, or it would zigzag round them, and does not creep.</summary>
    public Vector2 Smooth(Vector2 wanted, bool amongOthers, float seconds)
    {
        _velocity = amongOthers ? Vector2.Lerp(_velocity, wanted, MathF.Min(Swing * seconds, 1)) : wanted;
        if (amongOthers && _velocity.LengthSquared() < Creep * Creep)
            _velocity = Vector2.Zero;
        return _velocity;
    }

    public void Watch(Vector2 place, float speed, float seconds, Dice dice)
    {
        if (_watched == 0)
            _since = place;
        _watched += seconds;
        _keepsSide -= seconds;
        if (_watched < Moment)
            return;
        if (Vector2.Distance(_since, place) < speed * Moment * Headway)
            _waits = dice.Float(1, 2);
        _watched = 0;
    }
}
