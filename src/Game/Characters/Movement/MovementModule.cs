using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// How a character moves and turns. This base class only turns: it looks where it was last told to, and knows whether the character moved since the last frame.
/// </summary>
internal class MovementModule : BaseModule
{
    private const float FarAhead = 100;

    /// <summary>Metres from its middle to the edge of what is still the same spot.</summary>
    private const float Spot = 2;

    /// <summary>Degrees per second.</summary>
    internal float _rotationSpeed = 720;

    protected Vector3 _moveToPosition, _lookToPosition;
    protected ISpeedModifier? _speedModifier;

    private readonly List<IMovementBlocker> _movementBlockers = [];
    private bool _inMovement = true, _roundStarted;
    private Vector3 _lastPosition;
    private float _lastMoved, _cameAt;
    private Vector3 _spot;
    private float _spotSize = Spot;

    public event Action<bool>? OnInMovementChanged;

    public SceneObject CachedTransform => Controller.Object;

    /// <summary>Reads 0 while something blocks movement, and never less. The setter takes the speed before modifiers.</summary>
    public virtual float MovementSpeed
    {
        get => CanMove() ? Math.Max(Pace * MovementSpeedMultiplier, 0) : 0;
        set => Pace = value;
    }

    /// <summary>Its speed as long as nothing hastens, slows or blocks it.</summary>
    public float Pace { get; private set; }

    public float MovementSpeedMultiplier => _speedModifier?.SpeedMultiplier ?? 1;

    public virtual float RotationSpeed
    {
        get => _rotationSpeed;
        set => _rotationSpeed = value;
    }

    /// <summary>Whether the character moved during the last frame.</summary>
    public virtual bool InMovement
    {
        get => _inMovement;
        set
        {
            if (value == _inMovement)
                return;
            _inMovement = value;
            OnInMovementChanged?.Invoke(value);
        }
    }

    /// <summary>Seconds since it last moved.</summary>
    public float StandsFor => Clock.Time - _lastMoved;

    /// <summary>Seconds for which it has not left one spot, whatever steps it took there.</summary>
    public float StaysFor => Clock.Time - _cameAt;

    /// <summary>Metres a second during the last frame.</summary>
    public Vector3 Velocity { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        _speedModifier = Controller.GetModule<ISpeedModifier>();
        _movementBlockers.Clear();
        _movementBlockers.AddRange(Controller.Modules.OfType<IMovementBlocker>());
        _roundStarted = Workflow.IsCreated && Workflow.Instance.State == WorkflowState.Done;
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _roundStarted = true;
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        _roundStarted = false;
    }

    public virtual bool CanMove()
    {
        if (!_roundStarted)
            return false;
        foreach (var blocker in _movementBlockers)
            if (!blocker.CanMove)
                return false;
        return true;
    }

    /// <summary>Takes a step in that direction; call it each frame.</summary>
    public virtual void Move(Vector3 offset) => _moveToPosition = CachedTransform.Position + offset;

    public virtual void MoveTo(Vector3 position) => _moveToPosition = position;

    public virtual void Stay() => _moveToPosition = CachedTransform.Position;

    public virtual bool LookForward() => LookDirection(CachedTransform.Forward, instant: true);

    public virtual bool LookDirection(Vector3 direction, bool instant = false) => LookTo(CachedTransform.Position + direction * FarAhead, instant);

    /// <summary>It has left it, or had to stand there: nobody holds that against it.</summary>
    public void ForgetSpot() => (_spot, _spotSize, _cameAt) = (CachedTransform.Position, Spot, Clock.Time);

    /// <summary>The spot is where it stands now, not where it came from, and ends so many metres from there, until it is left.</summary>
    public void CentreSpot(float size) => (_spot, _spotSize) = (CachedTransform.Position, size);

    /// <summary>Returns false when asked to look instantly at its own position.</summary>
    public virtual bool LookTo(Vector3 position, bool instant = false)
    {
        _lookToPosition = position;
        if (!instant)
            return true;
        var way = LevelWay(position);
        if (Turn.Same(way, Vector3.Zero))
            return false;
        CachedTransform.Rotation = Turn.Along(way);
        return true;
    }

    protected override void WhenStarted()
    {
        _moveToPosition = _lastPosition = _spot = CachedTransform.Position;
        _cameAt = Clock.Time;
        _lookToPosition = CachedTransform.Position + CachedTransform.Forward;
        InMovement = false;
    }

    protected override void EachFrame()
    {
        var position = CachedTransform.Position;
        if (!Turn.Same(_lookToPosition, position)
            && Turn.Towards(CachedTransform.Rotation, Turn.Along(LevelWay(_lookToPosition)), RotationSpeed * Clock.Delta) is var turned
            && turned != CachedTransform.Rotation)
            CachedTransform.Rotation = turned;
        InMovement = !Turn.Same(position, _lastPosition);
        Velocity = Clock.Delta > 0 ? (position - _lastPosition) / Clock.Delta : default;
        _lastPosition = position;
        if (InMovement)
            _lastMoved = Clock.Time;
        if (Vector3.DistanceSquared(position, _spot) > _spotSize * _spotSize)
            ForgetSpot();
    }

    private Vector3 LevelWay(Vector3 to) => (to - CachedTransform.Position) with { Y = 0 };
}
