namespace Quendal.Characters.Tasks;

/// <summary>
/// Between two blows it steps aside, now to its left, now to its right, and keeps its eyes on the enemy. Bosses and elites do so all the time, others stop now
/// and then.
/// </summary>
internal sealed class Sidle : BehaviourTask
{
    /// <summary>The shares of its speed.</summary>
    private const float Pace = 0.5f, Stroll = 0.35f;

    /// <summary>Seconds for which a common creature steps aside, and for which it then stands.</summary>
    private const float Walk = 0.9f, Stop = 0.4f;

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

    /// <summary>
    /// Whoever is nearer makes a boss draw back. From farther away he comes nearer where he cannot step aside. It is 0 for those who fight hand to hand: of
    /// them the common ones stay in reach.
    /// </summary>
    internal float _room;

    /// <summary>Others stay where they are.</summary>
    internal bool _isForBosses;

    private float _side = 1, _lastStep, _walksUntil;
    private int _blows;

    protected override BehaviourStatus Update()
    {
        if (_movementModule.Value is not { } movement || _enemy.Value is not { } enemy || Object.Get<EnemyCharacter>() is not { Quality: var quality })
            return BehaviourStatus.Failure;
        if (_isForBosses && quality != CreatureQuality.Boss)
            return BehaviourStatus.Failure;
        if (quality < CreatureQuality.Elite && Clock.Time >= _walksUntil)
        {
            if (_room == 0 || Clock.Time < _walksUntil + Stop)
                return BehaviourStatus.Failure;
            _walksUntil = Clock.Time + Walk * Dice.Rules.Float(0.7f, 1.3f);
        }

        var way = (enemy.Object.Position - Object.Position) with { Y = 0 };
        if (Clock.Time - _lastStep > Pause && ++_blows % SameSide == 0)
            _side = -_side;
        _lastStep = Clock.Time;
        var (ahead, isNear) = (Turn.Unit(way), quality == CreatureQuality.Boss && way.Length() < _room);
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
        movement.Move(step * (Object.Get<EnemyCharacter>() is { Boss: true } ? Pace : Stroll));
        return true;
    }
}
