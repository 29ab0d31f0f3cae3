namespace Quendal.Characters.Tasks;

/// <summary>Between two blows a boss steps aside, now to his left, now to his right, and keeps his eyes on the enemy. Others save their breath.</summary>
internal sealed class Sidle : BehaviourTask
{
    /// <summary>The share of his speed.</summary>
    private const float Pace = 0.5f;

    /// <summary>How far he looks for room, in metres.</summary>
    private const float Ahead = 0.4f;

    /// <summary>After as many seconds without a step there was a blow in between.</summary>
    private const float Pause = 0.3f;

    internal required SharedVariable<MovementModule> _movementModule;
    internal required SharedVariable<Character> _enemy;

    private float _side = 1, _lastStep;

    protected override BehaviourStatus Update()
    {
        if (_movementModule.Value is not { } movement || _enemy.Value is not { } enemy || Object.Get<EnemyCharacter>() is not { Boss: true })
            return BehaviourStatus.Failure;
        var ahead = Turn.Unit((enemy.Object.Position - Object.Position) with { Y = 0 });
        var aside = new Vector3(ahead.Z, 0, -ahead.X);
        if (Clock.Time - _lastStep > Pause || !HasRoom(aside * (_side * Ahead)))
            _side = -_side;
        _lastStep = Clock.Time;
        if (HasRoom(aside * (_side * Ahead)))
            movement.Move(aside * (_side * Pace));
        return BehaviourStatus.Success;
    }

    private bool HasRoom(Vector3 step) =>
        Ground.Nearest(Object.Position + step, Ahead / 2, out _) && Object.Get<GroundAgent>() is { } agent && agent.Fits(step);
}
