using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Small creatures of one kind are weak alone and know it: they keep together, each kind in its own way. So a player knows from afar whom he has before him,
/// and whether to break out of a ring or to go round a row.
/// </summary>
internal sealed class FormationModule : BaseModule
{
    /// <summary>Seconds from one look at the others to the next.</summary>
    private const float Interval = 0.2f;

    /// <summary>Those farther away than this many metres do not belong to it, and fewer than so many make none.</summary>
    private const float Call = 8, CallInRow = 4;
    private const int Fewest = 3;

    /// <summary>The ring's radius in metres, also where there is little room, the degrees by which each runs on, and how far apart they run.</summary>
    private const float Radius = 3.3f, Tight = 2.3f, Stride = 15, Elbow = 70, MostTurn = 60;

    /// <summary>Seconds from the moment in which the first is there until all go in, and for which they stay. Then it begins again.</summary>
    private const float Hold = 1.4f, Inside = 1.7f;

    /// <summary>Metres from one to the next in a row, how far ahead of its middle each makes for, and how near to the enemy it breaks up.</summary>
    private const float Apart = 1, Ahead = 1.6f, Close = 2;

    /// <summary>All count from the same moment, so nobody has to call.</summary>
    private static double _closedAt;

    private readonly List<Collider> _near = [];
    private GroundAgent? _feet;
    private EnemyCharacter? _self;
    private Vector3? _place;
    private float _looksAt;

    static FormationModule() => Statics.OnReset(() => _closedAt = double.NegativeInfinity);

    public Formation Formation { get; set; }

    /// <summary>It runs in the ring, and it is not time yet to go in.</summary>
    public bool HoldsBack => Formation == Formation.Ring && _place is not null && Clock.TotalTime - _closedAt is < Hold or > Hold + Inside;

    public override void Initialize()
    {
        base.Initialize();
        (_feet, _self) = (Controller.Object.Get<GroundAgent>(), Controller.Object.Get<EnemyCharacter>());
    }

    /// <summary>Its place among the others, or null while it goes its own way.</summary>
    public Vector3? PlaceAgainst(Character enemy)
    {
        if (Formation == Formation.None)
            return null;
        if (Clock.Time >= _looksAt)
        {
            _looksAt = Clock.Time + Interval;
            _place = Formation == Formation.Ring ? InRing(enemy.Object.Position) : InRow(enemy.Object.Position);
            if (Formation == Formation.Row && _place is { } place && !CanRunTo(place))
                _place = null;
        }

        return Formation == Formation.Ring && !HoldsBack ? null : _place;
    }

    private Vector3? InRing(Vector3 enemy)
    {
        var way = (Controller.Object.Position - enemy) with { Y = 0 };
        if (way.Length() > Call || CountFellows() < Fewest)
            return null;
        if (way.Length() < Radius + 1 && Clock.TotalTime - _closedAt > Hold + Inside)
            _closedAt = Clock.TotalTime;
        var turn = Stride;
        foreach (var one in _near)
            if (IsFellow(one) && (one.Object.Position - enemy) with { Y = 0 } is var other && Turn.Angle(way, other) is var between && between < Elbow)
                turn += way.X * other.Z > way.Z * other.X ? Elbow - between : between - Elbow;
        turn = Math.Clamp(turn, -MostTurn, MostTurn);
        foreach (var radius in (ReadOnlySpan<float>)[Radius, Tight])
            foreach (var side in (ReadOnlySpan<float>)[turn, -turn, 0])
                if (enemy + Vector3.Transform(Turn.Unit(way), Turn.ByYaw(side)) * radius is var place && CanRunTo(place))
                    return place;
        return null;
    }

    private Vector3? InRow(Vector3 enemy)
    {
        var here = Controller.Object.Position;
        var count = CountFellows();
        if (count < Fewest)
            return null;
        var middle = here;
        foreach (var one in _near)
            if (IsFellow(one))
                middle += one.Object.Position;
        middle /= count;
        var way = (enemy - middle) with { Y = 0 };
        if (way.Length() < Close)
            return null;
        var ahead = Turn.Unit(way);
        var aside = new Vector3(ahead.Z, 0, -ahead.X);
        var (own, before) = (Vector3.Dot(here, aside), 0);
        foreach (var one in _near)
            if (IsFellow(one) && Vector3.Dot(one.Object.Position, aside) < own)
                before++;
        return middle + aside * ((before - (count - 1) / 2f) * Apart) + ahead * Ahead;
    }

    private bool CanRunTo(Vector3 place) => _feet?.CanRunTo(place, near: 0) == true;

    /// <summary>Itself included.</summary>
    private int CountFellows()
    {
        Physics.Overlap(Controller.Object.Position, Formation == Formation.Row ? CallInRow : Call, Layers.Of(GameLayers.Creature), _near);
        var count = 1;
        foreach (var one in _near)
            if (IsFellow(one))
                count++;
        return count;
    }

    private bool IsFellow(Collider one) =>
        one.Object != Controller.Object && one.Object.Get<EnemyCharacter>() is { IsAlive: true } other && other.ID == _self?.ID;
}
