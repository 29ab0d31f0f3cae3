using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Follows the strongest of several sticks and keys.</summary>
internal sealed class DirectionMovementInputModule : MovementInputModule
{
    /// <summary>Whoever walks straight into the wall beside an open door means the door: so far from it, and so near to the wall.</summary>
    private const float Doorside = 3.5f, Wallside = 1.5f;

    /// <summary>A slanting way that just misses the opening, and ends at the post behind it, is meant for that door if it points to no other.</summary>
    private const float Missed = 0.7f, Postside = 1.9f;

    /// <summary>Nearer to its middle he is before the door itself, and perhaps before a crate that he wants to break.</summary>
    private const float Doorway = 0.5f;

    /// <summary>Seconds for which he still means a way that he has let go of: who turns to somebody and taps does so with one hand after the other.</summary>
    private const float Afterwards = 0.25f;

    /// <summary>Among equally strong inputs the first wins.</summary>
    internal List<IDirectionInput> _inputBehaviours = [];

    private List<EndPortal> _doors = [];
    private bool _inputChanged;
    private Vector3 _meant;
    private float _meantUntil;

    /// <summary>The steering direction on the ground plane.</summary>
    public Vector3 Direction { get; private set; }

    public float Intensity { get; private set; }

    /// <summary>Where the player leads the hero, or did until a moment ago; zero for nowhere.</summary>
    public Vector3 Meant => Clock.Time < _meantUntil ? _meant : default;

    /// <summary>Whether he misses that place by more than so many metres if he keeps on walking.</summary>
    public bool LeadsPast(Vector3 place, float reach)
    {
        if (Meant == default)
            return false;
        var (way, ahead) = ((place - Controller.Object.Position) with { Y = 0 }, Turn.Unit(Meant));
        return (way - MathF.Max(0, Vector3.Dot(way, ahead)) * ahead).Length() > reach;
    }

    public override void Initialize()
    {
        base.Initialize();
        foreach (var input in _inputBehaviours)
            Listen(input, HandleInputChanged, (it, h) => it.OnInputChanged += h, (it, h) => it.OnInputChanged -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _doors = World.All<EndPortal>();
    }

    protected override void EachFrame()
    {
        if (_inputChanged)
            Follow();
        if (Intensity > 0)
            (_meant, _meantUntil) = (Direction, Clock.Time + Afterwards);
    }

    private void Follow()
    {
        _inputChanged = false;
        (Direction, Intensity) = (default, 0);
        foreach (var input in _inputBehaviours)
            if (input.Intensity > Intensity)
                (Direction, Intensity) = (new Vector3(input.Direction.X, 0, input.Direction.Y), input.Intensity);
        var way = PastWall(Direction);
        _movement?.LookDirection(way);
        _movement?.Move(way);
    }

    /// <summary>Along the wall to the nearer door.</summary>
    private Vector3 PastWall(Vector3 way)
    {
        const float step = 0.5f, tolerance = 0.1f;
        var (here, ahead) = (Controller.Object.Position, Turn.Unit(way));
        var (nearest, along) = (Doorside + Postside, default(Vector3));
        foreach (var door in _doors)
        {
            var apart = (door.Object.Position - here) with { Y = 0 };
            var toWall = Vector3.Dot(apart, ahead);
            var aside = apart - toWall * ahead;
            var isPast = toWall < 0;
            var rank = apart.Length() + (isPast ? Doorside : 0);
            if (!door.IsOpen || rank >= nearest || apart.Length() >= (isPast ? Postside : Doorside) || toWall is < -Missed or > Wallside
                || aside.Length() < Doorway)
                continue;
            (nearest, along) = (rank, Turn.Unit(aside) * way.Length());
        }

        return along == default || Ground.Nearest(here + ahead * step, tolerance, out _) ? way : along;
    }

    private void HandleInputChanged() => _inputChanged = true;
}
