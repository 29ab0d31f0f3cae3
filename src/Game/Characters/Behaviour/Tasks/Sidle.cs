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

    /// <summary>
    /// So many times he steps to the same side. If he went to and fro, all his shots would come from two places, and between them somebody could stand safely.
    /// </summary>
    private const int SameSide = 2;

    internal required SharedVariable<MovementModule> _movementModule;
    internal required SharedVariable<Character> _enemy;

    /// <summary>Whoever is nearer makes him draw back. From farther away he comes nearer where he cannot step aside.</summary>
    internal float _room;

    private float _side = 1, _lastStep;
    private int _blows;

    protected override BehaviourStatus Update()
    {
        if (_movementModule.Value is not { } movement || _enemy.Value is not { } enemy || Object.Get<EnemyCharacter>() is not { Boss: true })
            return BehaviourStatus.Failure;
        var way = (enemy.Object.Position - Object.Position) with { Y = 0 };
        if (Clock.Time - _lastStep > Pause && ++_blows % SameSide == 0)
            _side = -_side;
        _lastStep = Clock.Time;
        var (ahead, isNear) = (Turn.Unit(way), way.Length() < _room);
        var hasStepped = isNear && TryBoth(movement, -ahead) || TryBoth(movement, Vector3.Zero) || !isNear && _room > 0 && TryBoth(movement, ahead);
        return hasStepped ? BehaviourStatus.Success : BehaviourStatus.Failure;

        bool TryBoth(MovementModule movement, Vector3 lean) => TryStep(movement, ahead, _side, lean) || TryStep(movement, ahead, -_side, lean);
    }

    private bool TryStep(MovementModule movement, Vector3 ahead, float side, Vector3 lean)
    {
        var step = Turn.Unit(new Vector3(ahead.Z, 0, -ahead.X) * side + lean);
        if (!Ground.Nearest(Object.Position + step * Ahead, Ahead / 2, out _) || Object.Get<GroundAgent>()?.Fits(step * Ahead) != true)
            return false;
        _side = side;
        movement.Move(step * Pace);
        return true;
    }
}
