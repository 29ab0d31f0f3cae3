using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Walks its object over the ground, and never turns it. To place a character: switch the agent off, set the position, switch it on.
/// While it is off any place is free. Switched on off the ground it comes back by itself, and orders do nothing until then.
/// </summary>
public sealed class GroundAgent : Component
{
    /// <summary>
    /// An agent placed this near to the ground snaps onto it. From farther off, as whoever has come down over a chasm, it gets there at that speed, in metres a
    /// second: nobody stays where it could never walk on from.
    /// </summary>
    private const float StepOnto = 1, WayBack = 8;

    /// <summary>An order beyond the ground leads to the nearest point of it, up to this far away, and so does the way back.</summary>
    private const float FarthestOrder = 5;

    private const float Arrived = 0.01f;

    private readonly List<Vector2> _corners = [];
    private Vector3 _destination;
    private Vector2 _goal, _corner;
    private bool _on, _hasGoal, _hasWay, _isFresh, _wasCarried;
    private float _pace;
    private Sidestep _sidestep;

    /// <summary>Metres a second.</summary>
    public float Speed { get; set; } = 3;

    /// <summary>How fast it comes up to its speed; it stops at once.</summary>
    public float Acceleration { get; set; } = 20;

    /// <summary>The room that others leave it, and that it keeps to walls where it can.</summary>
    public float Radius { get; set; } = GroundGrid.Radius;

    /// <summary>Above 1 for whoever is to be told from the others at a glance: where there is room, they keep so much farther from him.</summary>
    public float Presence { get; set; } = 1;

    /// <summary>It crosses water and the deep, and minds no trap.</summary>
    public bool Flies { get; set; }

    /// <summary>Stands still, and keeps its destination.</summary>
    public bool IsStopped { get; set; }

    /// <summary>False for the hero: nobody pushes him, and he does not wait when others are in his way.</summary>
    public bool GivesWay { get; set; } = true;

    /// <summary>As long as it stands, neither the hero nor a crowd moves it: it sleeps, or is about to strike where it has shown. Only a giant does.</summary>
    public bool StandsFirm { get; set; }

    /// <summary>What it does leads it where it has to be: it makes no room for the hero.</summary>
    public bool IsBusy { get; set; }

    /// <summary>It waits for its turn to strike, and leaves the hero more room meanwhile. To be told anew in each frame.</summary>
    public bool KeepsOff { get; set; }

    /// <summary>
    /// It joins no queue and falls back behind nobody: where it is narrow and others are on the way, it takes another one if that is not much longer.
    /// </summary>
    public bool AvoidsQueues { get; set; }

    /// <summary>It minds its steps, and goes round each <see cref="Hazard"/>.</summary>
    public bool IsWary { get; set; }

    public bool OnGround => _on && Floor is { } grid && IsOn(grid);

    /// <summary>Whether there is a path to a destination that is not reached yet.</summary>
    public bool HasPath => _hasGoal && FindWay();

    public Vector3 Destination
    {
        get => _destination;
        set
        {
            if (!OnGround || !Ground.Nearest(value, FarthestOrder, out var reachable))
                return;
            _destination = value;
            var next = Ground.Level(reachable);
            Floor!.PushOut(ref next);
            // a goal that moves a little is followed at this agent's next turn to find its path
            if (_hasGoal && _corner == _goal)
                _corner = next;
            if (!_hasGoal || Vector2.DistanceSquared(next, _goal) > 0.25f)
                _isFresh = false;
            _goal = next;
            _hasGoal = Vector2.DistanceSquared(Place, _goal) > Arrived * Arrived;
        }
    }

    /// <summary>All corners of the way, made anew at each call; the last is the destination.</summary>
    public IReadOnlyList<Vector3> Corners
    {
        get
        {
            if (!_hasGoal || !OnGround || Floor is not { } grid)
                return [];
            Ways.Corners(grid, Place, _goal, _corners, Radius);
            return [.. _corners.Select(place => new Vector3(place.X, grid.Height, place.Y))];
        }
    }

    /// <summary>To the corner that it walks to.</summary>
    internal Vector2 WayAhead => _hasGoal && !IsStopped ? _corner - Place : default;

    /// <summary>Where it can be.</summary>
    internal GroundGrid? Floor => Flies ? Ground.Air : Ground.Grid;

    internal Vector2 Place => Ground.Level(Object.Position);

    /// <summary>The agent's walking state, kept by the crowd.</summary>
    internal Gait Gait;

    /// <summary>Its place at the end of the last frame.</summary>
    internal Vector2 StoodAt;

    internal override void Joined()
    {
        _on = true;
        _hasGoal = false;
        _pace = 0;
        Gait = default;
        Crowd.Add(this);
        StepOn();
    }

    internal override void Left()
    {
        (_on, _wasCarried) = (false, true);
        Crowd.Remove(this);
    }

    /// <summary>Displaces it at once; it slides along what is in the way and stays on the ground.</summary>
    public void Move(Vector3 by)
    {
        if (OnGround && Floor is { } grid)
            GoTo(grid.Move(Place, Ground.Level(by)), grid);
    }

    /// <summary>
    /// Like <see cref="Move"/>, but gets past what it runs into. The hero stands still where the way ends. Others choose theirs anew in each frame, and slide
    /// on along a wall: held there, they would never reach him, or would strike from within his arms.
    /// </summary>
    public void Steer(Vector3 by)
    {
        if (!OnGround || Floor is not { } grid)
            return;
        var step = GivesWay ? grid.PastPost(Place, Ground.Level(by)) : _sidestep.Past(grid, Place, Ground.Level(by));
        var next = grid.Move(Place, step);

        // out of a sharp corner a short step leads where a long one is held. None leads the hero back, or he would tremble in a corner that holds him
        for (var part = 2; part <= 16 && !Leads(next); part *= 2)
            next = grid.Move(Place, step / part);
        if (GivesWay || Leads(next))
            GoTo(next, grid);

        bool Leads(Vector2 next) =>
            (GivesWay ? Vector2.DistanceSquared(next, Place) : Vector2.Dot(next - Place, step)) > step.LengthSquared() / 100;
    }

    /// <summary>False when the step would take a wide body into a wall, or deeper into one.</summary>
    public bool Fits(Vector3 step) => Radius < Ways.Wide || Fits(Object.Position, step);

    /// <summary>Whether nothing would stop it before it is <paramref name="near"/> that point, if it ran straight there.</summary>
    public bool CanRunTo(Vector3 to, float near)
    {
        var (at, way) = (Object.Position, to - Object.Position);
        var step = Turn.Unit(way) * GroundGrid.Spacing;
        for (var left = way.Length() - near; left > 0; left -= GroundGrid.Spacing, at += step)
            if (!Fits(at, step))
                return false;
        return true;
    }

    /// <summary>The corner it walks to now: the destination itself when nothing is between.</summary>
    public bool NextCorner(out Vector3 point)
    {
        point = Object.Position;
        if (!HasPath)
            return false;
        point = new Vector3(_corner.X, point.Y, _corner.Y);
        return true;
    }

    /// <summary>Snaps the agent onto ground that is near, and brings it nearer to what is farther off; true when it stands on ground.</summary>
    internal bool StepOn(float seconds = 0)
    {
        if (Floor is not { } grid)
            return false;
        if (IsOn(grid))
        {
            _wasCarried = false;
            return true;
        }

        var rise = MathF.Abs(grid.Height - Object.Position.Y);
        if (rise > StepOnto || !grid.Nearest(Place, FarthestOrder, out var found))
            return false;
        var isNear = Vector2.DistanceSquared(Place, found) <= StepOnto * StepOnto - rise * rise;
        if (!isNear && !_wasCarried)
            return false;
        var next = isNear ? found : Place + Vector2.Normalize(found - Place) * (WayBack * seconds);
        Object.Position = new Vector3(next.X, grid.Height, next.Y);
        return isNear;
    }

    /// <summary>The velocity it wants; zero when it stands.</summary>
    internal Vector2 Wish(float seconds, bool looksAnew)
    {
        var cornerIsNear = _corner != _goal && Vector2.Distance(Place, _corner) <= Speed * seconds;
        _isFresh &= !looksAnew && !cornerIsNear;
        if (!_hasGoal || IsStopped || Speed <= 0 || !FindWay())
        {
            if (_pace > 0)
                Gait = default;
            _pace = 0;
            return Vector2.Zero;
        }
        _pace = MathF.Min(Speed, _pace + Acceleration * seconds);
        var way = _corner - Place;
        var distance = way.Length();
        return distance > 0 ? way * (MathF.Min(_pace, distance / seconds) / distance) : Vector2.Zero;
    }

    internal void GoTo(Vector2 place, GroundGrid grid)
    {
        if (place != Place)
            Object.Position = new Vector3(place.X, grid.Height, place.Y);
        if (_hasGoal && Vector2.DistanceSquared(place, _goal) <= Arrived * Arrived)
            _hasGoal = false;
    }

    private bool IsOn(GroundGrid grid) => MathF.Abs(Object.Position.Y - grid.Height) <= Arrived && grid.Holds(Place);

    private bool Fits(Vector3 at, Vector3 step) => RoomAt(at + step) >= MathF.Min(Radius * 0.85f, RoomAt(at) - 0.001f);

    private float RoomAt(Vector3 point) => Floor?.At(Ground.Level(point)) ?? float.PositiveInfinity;

    private bool FindWay()
    {
        if (_isFresh)
            return _hasWay;
        _isFresh = true;
        var detours = AvoidsQueues && !Flies ? Detours.Queues : Detours.None;
        if (IsWary && Hazards.Exist && !Flies)
            detours |= Detours.Hazards;
        return _hasWay = OnGround && Ways.NextCorner(Floor!, Place, _goal, out _corner, Radius, detours);
    }
}
