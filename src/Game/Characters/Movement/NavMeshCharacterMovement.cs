namespace Quendal.Characters;

/// <summary>
/// Walks with the agent on the character's own object, and looks along its way. The agent's speed follows whatever holds or slows the character.
/// </summary>
internal sealed class NavMeshCharacterMovement : MovementModule
{
    /// <summary>Makes the acceleration grow with the speed.</summary>
    internal bool _computeAccelerationBasedOnSpeed;

    private GroundAgent? _agent;
    private bool _couldMove, _leaves;

    private GroundAgent Agent => _agent ??= Controller.Object.Get<GroundAgent>()!;

    public override void Initialize()
    {
        base.Initialize();
        Listen(_speedModifier, HandleSpeedMultiplierChanged, (it, h) => it.OnSpeedMultiplierChanged += h, (it, h) => it.OnSpeedMultiplierChanged -= h);
        ApplySpeed();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _leaves = false;
        ApplySpeed();
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        ApplySpeed();
    }

    public override bool CanMove() => _leaves || base.CanMove();

    /// <summary>Walks there whatever the player holds, until the next round begins.</summary>
    public void Leave(Vector3 through)
    {
        MoveTo(through);
        _leaves = true;
        ApplySpeed();
    }

    public override void Move(Vector3 offset)
    {
        if (_leaves || !Agent.OnGround)
            return;
        var step = offset * MovementSpeed * Clock.Delta;
        Agent.IsStopped = false;
        Agent.Steer(step);
        Agent.Destination = _moveToPosition = CachedTransform.Position;
    }

    public override void MoveTo(Vector3 position)
    {
        if (_leaves || !Agent.OnGround)
            return;
        Agent.IsStopped = false;
        Agent.Destination = _moveToPosition = position;
    }

    public override void Stay()
    {
        base.Stay();
        if (!_leaves && Agent.OnGround)
            Agent.IsStopped = true;
    }

    protected override void WhenActive() => SwitchAgent(true);

    protected override void WhenInactive() => SwitchAgent(false);

    protected override void EachFrame()
    {
        if (CanMove() != _couldMove)
            ApplySpeed();
        if (!Agent.IsStopped && Agent.NextCorner(out var corner))
            _lookToPosition = corner;
        base.EachFrame();
    }

    private void HandleSpeedMultiplierChanged(float multiplier) => ApplySpeed();

    private void ApplySpeed()
    {
        _couldMove = CanMove();
        Agent.Speed = MovementSpeed;
        if (_computeAccelerationBasedOnSpeed)
            Agent.Acceleration = MovementSpeed * MovementSpeed;
    }

    /// <summary>The module may be switched on before its character is put together.</summary>
    private void SwitchAgent(bool state)
    {
        Object.GetAbove<GroundAgent>()?.Enabled = state;
    }
}
