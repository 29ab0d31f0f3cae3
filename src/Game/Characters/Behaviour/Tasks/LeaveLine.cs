namespace Quendal.Characters.Tasks;

/// <summary>
/// Whoever expects a charged shot where it stands steps out of its line and comes round the hero, as wide as the room is. Where that is too narrow it goes back
/// and takes another way, if there is one. Those who hold a shield before them stay, and so do those who always come straight on.
/// </summary>
internal sealed class LeaveLine : BehaviourTask
{
    /// <summary>Seconds for which it keeps to the place that it has chosen, and for which it joins no queue.</summary>
    private const float Resolve = 0.5f, Detour = 5;

    /// <summary>Seconds from one look for such a place to the next.</summary>
    private const float Interval = 0.2f;

    /// <summary>The share of its distance that is left at that place.</summary>
    private const float Inwards = 0.75f;

    /// <summary>Degrees from the line to that place, seen from the hero: the first that can be reached.</summary>
    private static readonly float[] Asides = [50, 35, 22, 14];

    internal required SharedVariable<MovementModule> _movementModule;
    internal required SharedVariable<Character> _enemy;
    internal required FlankModule _flank;

    private GroundAgent? _feet;
    private ShieldModule? _shield;
    private Vector3 _place;
    private float _until, _looksAt, _detourUntil;

    protected override BehaviourStatus Update()
    {
        if (!_flank.FearsShots || _movementModule.Value is not { } movement || !movement.CanMove() || _enemy.Value is not { } enemy)
            return BehaviourStatus.Failure;
        (_feet, _shield) = (_feet ?? Object.Get<GroundAgent>(), _shield ?? movement.Controller.GetModule<ShieldModule>());
        if (_detourUntil > 0 && Clock.Time >= _detourUntil)
        {
            _detourUntil = 0;
            _feet?.AvoidsQueues = false;
        }

        if (Clock.Time >= _until && !TryLeave(enemy))
            return BehaviourStatus.Failure;
        movement.MoveTo(_place);
        movement.LookTo(enemy.Object.Position);
        return BehaviourStatus.Success;
    }

    private bool TryLeave(Character enemy)
    {
        if (_feet is null || Clock.Time < _looksAt || enemy.Controller.GetModule<FiringLineModule>()?.Through(Object.Position) is not { } line
            || line == default || _shield?.Stops(line) == true)
            return false;
        _looksAt = Clock.Time + Interval;
        var way = (Object.Position - enemy.Object.Position) with { Y = 0 };
        var side = line.X * way.Z > line.Z * way.X ? -1 : 1;
        foreach (var aside in Asides)
            foreach (var turn in (ReadOnlySpan<float>)[side * aside, -side * aside])
            {
                _place = enemy.Object.Position + Vector3.Transform(line, Turn.ByYaw(turn)) * (way.Length() * Inwards);
                if (!_feet.CanRunTo(_place, near: 0))
                    continue;
                _until = Clock.Time + Resolve;
                AvoidQueues(Resolve);
                return true;
            }

        if (!_feet.AvoidsQueues)
            AvoidQueues(Detour);
        return false;
    }

    private void AvoidQueues(float seconds)
    {
        _detourUntil = Math.Max(_detourUntil, Clock.Time + seconds);
        _feet!.AvoidsQueues = true;
    }
}
