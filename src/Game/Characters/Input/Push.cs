using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Notices a hero whom keys or a stick lead straight against a thing in his way, once each time that he begins to.</summary>
internal struct Push
{
    /// <summary>Metres between the middles of both, and how straight he comes.</summary>
    private const float Touching = 1.9f, Straight = 0.75f;

    /// <summary>Seconds. Who only brushes past it is gone sooner.</summary>
    private const double Least = 0.2;

    private double _since;
    private bool _isAnswered;

    /// <summary>Call once a frame.</summary>
    /// <param name="isAnswered">A window is open: he has to let go before he can push again.</param>
    public bool Follow(SceneObject hero, Vector3 thing, bool isAnswered)
    {
        var way = (thing - hero.Position) with { Y = 0 };
        var isPushing = way.Length() < Touching
            && hero.Get<ModulesController>()?.GetModule<DirectionMovementInputModule>() is { Intensity: > 0 } keys
            && Vector3.Dot(keys.Direction, Turn.Unit(way)) > Straight;
        if (!isPushing)
        {
            (_since, _isAnswered) = (Clock.TotalTime, false);
            return false;
        }

        _isAnswered |= isAnswered;
        if (_isAnswered || Clock.TotalTime - _since < Least)
            return false;
        return _isAnswered = true;
    }
}
