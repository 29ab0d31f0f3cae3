using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// Leads the hero to a place. Where something shuts the way he goes up to it, the last step straight as by keys: once there he stands, strikes it, and goes on
/// when it is broken.
/// </summary>
internal sealed class Walk(SceneObject hero, MovementModule? feet)
{
    /// <summary>So far he walks straight.</summary>
    public const float Step = 0.8f;

    private const float Near = 0.1f;

    /// <summary>So far from the middle of a crate there is room to stand.</summary>
    private const float Beside = 1.2f;

    private static readonly Vector3 Nowhere = new(float.MaxValue);

    private readonly GroundAgent? _agent = hero.Get<GroundAgent>();

    /// <summary>Where no way leads, and the place before it.</summary>
    private Vector3 _shut = Nowhere, _before;

    /// <summary>What shuts the way to there.</summary>
    private DestructibleMapObject? _barrier;

    /// <summary>Where he was sent last; null once that is forgotten.</summary>
    public Vector3? Goal { get; private set; }

    public void Forget() => (_barrier, Goal, _shut) = (null, null, Nowhere);

    /// <summary>To be called in each frame in which he is not sent anywhere.</summary>
    public void GoOn()
    {
        if (_barrier is not null && !Stands(_barrier))
            To(_shut);
    }

    public void To(Vector3 ground)
    {
        var way = (ground - hero.Position) with { Y = 0 };
        Goal = ground;
        if (way.Length() < Near)
        {
            feet?.Stay();
            return;
        }

        feet?.MoveTo(ground);
        if (_agent!.HasPath)
        {
            _barrier = null;
            return;
        }

        if (Vector3.Distance(ground, _shut) > Step || (_barrier is not null && !Stands(_barrier)))
        {
            (_barrier, _shut) = (FindBarrier(ground, out _before), ground);
            if (_barrier is null)
                _before = PlaceBefore(ground, way);
        }

        if (_barrier is not null || Vector3.Distance(_before, hero.Position) > Step)
        {
            feet?.MoveTo(_before);
            return;
        }

        feet?.LookDirection(Turn.Unit(way));
        feet?.Move(Turn.Unit(way));
    }

    private static bool Stands(DestructibleMapObject? thing) => thing.OrNull()?.CanBeHit(null) == true;

    /// <summary>The nearest thing with one side that he can reach and another from which the way is free. He breaks it from <paramref name="side"/>.</summary>
    private DestructibleMapObject? FindBarrier(Vector3 ground, out Vector3 side)
    {
        var here = side = hero.Position;
        foreach (var thing in World.All<DestructibleMapObject>().Where(Stands).OrderBy(thing => Vector3.Distance(thing.Object.Position, here)))
        {
            var sides = Enumerable.Range(0, 8).Select(i => thing.Object.Position + Vector3.Transform(Vector3.UnitZ * Beside, Turn.ByYaw(45 * i)))
                .Where(place => Ground.Nearest(place, Near, out _)).ToLookup(place => Ground.Connects(place, here));
            if (!sides[true].Any() || !sides[false].Any(place => Ground.Connects(place, ground)))
                continue;
            side = sides[true].MinBy(place => Vector3.Distance(place, here));
            return thing;
        }

        return null;
    }

    /// <summary>The last place on the straight line to there that a way leads to, perhaps round a pond; where he stands if there is none.</summary>
    private Vector3 PlaceBefore(Vector3 ground, Vector3 way)
    {
        for (var back = Step; back < way.Length(); back += Step)
        {
            var place = ground - Turn.Unit(way) * back;
            feet?.MoveTo(place);
            if (_agent!.HasPath)
                return place;
        }

        return hero.Position;
    }
}
