using Quendal.Data;

namespace Quendal.Characters;

/// <summary>Whether anything stands between a character's eyes and a point.</summary>
internal sealed class LineOfSight : Component
{
    /// <summary>Half the width of what is shot or thrown, so that nobody aims past an edge that his shots would strike.</summary>
    private const float ShotRadius = 0.2f;

    /// <summary>
    /// Half the width that a charged shot needs between things, however large it is for those it strikes: it brushes past edges, and past whatever stands at
    /// the shoulder of the one who lets it go.
    /// </summary>
    public const float ChargedRadius = 0.1f;

    /// <summary>A shot meets whoever it is meant for this far before his middle; what stands close behind him hides nothing.</summary>
    private const float BodyRadius = 0.4f;

    /// <summary>Whoever is that near is struck by hand.</summary>
    private const float Beside = 2.2f;

    /// <summary>Charged shots leave so far before and below the eyes: what is nearer, or lower than those, stops them too.</summary>
    private const float MuzzleAhead = 0.5f, MuzzleBelow = 0.3f;

    /// <summary>
    /// What ends within so many metres on the way of a charged shot does not stop it: what grows along the edge of the floor lies at the feet of the one who
    /// shoots, a stone or a post only if he stands right beside it, and over a railing he shoots as far as at anybody.
    /// </summary>
    private const float AtHisFeet = 2, AtHisShoulder = 1.4f, OverRailings = 9;

    private const float Stride = 0.15f;

    internal Layers _obstaclesMask;

    /// <summary>Whoever is that near can always be struck by hand, round any corner.</summary>
    internal float _reach;

    /// <summary>The hero shoots over railings; creatures come round them.</summary>
    internal bool _shootsOverRailings;

    /// <summary>The eyes; its own object when null.</summary>
    internal SceneObject? _from;

    private readonly List<Collider> _touched = [];

    /// <summary>For so many metres a shot of the hero's brushes past edges: who stands against a rock shoots along it.</summary>
    public float BesideHim => _shootsOverRailings ? AtHisShoulder : 0;

    private Vector3 Eyes => (_from ?? Object).Position;

    public bool AnyObstacle(Vector3 target) => !IsWithin(_reach, target) && IsBlocked(target);

    /// <summary>Whether he can strike there neither by hand nor with a shot.</summary>
    public bool IsOutOfReach(Vector3 target) => IsOutOfReach(target, out _);

    /// <param name="place">Where his shot would strike something else.</param>
    public bool IsOutOfReach(Vector3 target, out Vector3 place)
    {
        place = target;
        return !IsWithin(_reach, target) && StopsShots(target, out place);
    }

    /// <summary>The same for one who stood in another place.</summary>
    public bool IsOutOfReachFrom(Vector3 place, Vector3 target)
    {
        var eyes = place with { Y = Eyes.Y };
        return !IsWithin(_reach, eyes, target) && StopsShots(eyes, target, out _);
    }

    /// <summary>Whether a shot would strike something else before it gets there.</summary>
    public bool StopsShots(Vector3 target) => StopsShots(target, out _);

    /// <param name="place">Where it would strike that.</param>
    public bool StopsShots(Vector3 target, out Vector3 place) => StopsShots(Eyes, target, out place);

    private bool StopsShots(Vector3 eyes, Vector3 target, out Vector3 place)
    {
        var way = target - eyes;
        var (aside, past) = (Turn.Unit(new Vector3(way.Z, 0, -way.X)) * ShotRadius, Turn.Unit(way) * BesideHim);
        var length = way.Length() - BodyRadius - BesideHim;
        return StopsShots(eyes, way, way.Length(), out place)
            || (!IsWithin(Beside, eyes, target)
                && (StopsShots(eyes + past + aside, way, length, out place) || StopsShots(eyes + past - aside, way, length, out place)));
    }

    /// <summary>Whether a charged shot would burst on something before it gets there.</summary>
    public bool StopsChargedShots(Vector3 target)
    {
        var way = (target - Eyes) with { Y = 0 };
        var length = way.Length() - BodyRadius;
        return length > 0 && FreeWay(way, length) < length;
    }

    /// <summary>How many metres a charged shot flies that way before it strikes something; 0 where it cannot even leave.</summary>
    public float FreeWay(Vector3 way, float most) => FreeWay(way, most, out _);

    /// <summary>How many metres ahead of him a charged shot has passed whatever is right beside him.</summary>
    public float EndOfGrowth(Vector3 way)
    {
        FreeWay(way, 2 * OverRailings, out var passed);
        return passed;
    }

    private float FreeWay(Vector3 way, float most, out float passed)
    {
        way = Turn.Unit(way with { Y = 0 });
        passed = 0;
        var free = Cast(way, 0, most, out var wall);
        if (free > MuzzleAhead && Touches(way, MuzzleAhead))
            (free, wall) = (MuzzleAhead, null);
        while (free < Math.Min(OverRailings, most) && EndOf(wall, way, free) is > 0 and var end)
            (passed, free) = (end, Cast(way, end, most, out wall));
        return free > MuzzleAhead || free >= most ? free : 0;
    }

    /// <summary>How many metres ahead the shot has left what it meets there; 0 if that stops it.</summary>
    private float EndOf(Collider? first, Vector3 way, float start)
    {
        var most = first is null ? OverRailings : PassedWithin(first);
        for (var at = start + Stride; at <= most; at += Stride)
        {
            if (!Touches(way, at))
                return at;
            foreach (var one in _touched)
                most = Math.Min(most, PassedWithin(one));
        }

        return 0;
    }

    private static float PassedWithin(Collider one) =>
        one.Object.Tag == Tags.Railing ? OverRailings : one.Object.Get<Obstacle>() is null ? AtHisFeet : AtHisShoulder;

    private bool Touches(Vector3 way, float ahead)
    {
        Physics.Overlap(Eyes - Vector3.UnitY * MuzzleBelow + way * ahead, ChargedRadius, _obstaclesMask, _touched);
        return _touched.Count > 0;
    }

    private float Cast(Vector3 way, float start, float most, out Collider? first)
    {
        var (aside, middle) = (new Vector3(way.Z, 0, -way.X) * ChargedRadius, Eyes - Vector3.UnitY * MuzzleBelow + way * start);
        first = null;
        foreach (var from in (ReadOnlySpan<Vector3>)[middle, middle + aside, middle - aside])
            if (Physics.Ray(from, way, most - start, _obstaclesMask, out var wall))
                (most, first) = (start + wall.Distance, wall.Collider);
        return most;
    }

    private bool IsWithin(float distance, Vector3 target) => IsWithin(distance, Eyes, target);

    private static bool IsWithin(float distance, Vector3 eyes, Vector3 target) => ((target - eyes) with { Y = 0 }).Length() <= distance;

    private bool IsBlocked(Vector3 target) => IsBlocked(Eyes, target - Eyes, Vector3.Distance(Eyes, target));

    private bool StopsShots(Vector3 from, Vector3 way, float length, out Vector3 place)
    {
        const float into = 0.01f;
        place = from;
        for (var passed = 0f; Physics.Ray(place, way, length - passed, _obstaclesMask, out var wall);)
        {
            passed += wall.Distance + into;
            place = from + Turn.Unit(way) * passed;
            if (!_shootsOverRailings || wall.Collider.Object.Tag != Tags.Railing || passed > OverRailings)
                return true;
        }

        return false;
    }

    private bool IsBlocked(Vector3 from, Vector3 way, float length) => Physics.Ray(from, way, length, _obstaclesMask, out _);
}
