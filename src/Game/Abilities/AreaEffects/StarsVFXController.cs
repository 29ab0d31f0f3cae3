namespace Quendal.Abilities;

/// <summary>Stars over whoever is dazed. They go out one after the other.</summary>
internal sealed class StarsVFXController : BaseVFXController
{
    /// <summary>Seconds and metres of the bow in which they fly to whoever is dazed.</summary>
    private const float FlightTime = 0.45f, Bow = 1.5f;

    private static readonly Color Lit = "#ffd84a", Out = "#8a86b0c0";

    internal required SceneObject _circle;
    internal required Halo[] _stars;

    /// <summary>0 to 1: how much of their time is left. The last one shines to the end.</summary>
    public float Left
    {
        set
        {
            for (var star = 0; star < _stars.Length; star++)
                _stars[star].Color = star == 0 || star < value * _stars.Length ? Lit : Out;
        }
    }

    /// <summary>Where they come from, seen from him; null if they rise where he is.</summary>
    private Vector3? _way;
    private float _began;

    public override void Play()
    {
        (_way, _circle.LocalPosition) = (null, default);
        _circle.Active = true;
    }

    /// <summary>From the one to whom he owes them.</summary>
    public void FlyFrom(Vector3 place) => (_way, _began) = (place - Object.Position, Clock.Time);

    protected override void EachFrame()
    {
        if (_way is not { } way)
            return;
        var share = Math.Min((Clock.Time - _began) / FlightTime, 1);
        _circle.LocalPosition = way * (1 - share) + Vector3.UnitY * (Bow * MathF.Sin(share * MathF.PI));
        _way = share < 1 ? way : null;
    }
}
