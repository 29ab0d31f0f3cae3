using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Chooses, while the hero charges, where his shot will go: at whoever stands in plain sight, and among those along the line that strikes the most.
/// </summary>
internal sealed class ChargeAimModule : BaseModule
{
    /// <summary>How far a charged shot is aimed, and how near whoever stands on its way must be to count, in metres.</summary>
    public const float Farthest = 20, Near = 12;

    /// <summary>Half the width of the shot.</summary>
    private const float ShotRadius = 0.2f;

    private const float Interval = 0.1f;

    internal required LineOfSight _sight;

    private readonly List<Character> _around = [];
    private BaseEnemyModule? _eyes;
    private ChargeAttackModule? _charge;
    private Character? _target;
    private float _next;

    /// <summary>Null when there is nobody to shoot at. Somebody behind a wall is chosen only if all are.</summary>
    public Character? Target => _target.OrNull() is { IsAlive: true } target ? target : null;

    public override void Initialize()
    {
        base.Initialize();
        _eyes = Controller.GetModule<BaseEnemyModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
    }

    protected override void EachFrame()
    {
        if (_charge is not { Progress.Value: > 0 } || Clock.Time < _next)
            return;
        _next = Clock.Time + Interval;
        _target = Choose();
    }

    private Character? Choose()
    {
        _around.Clear();
        if (_eyes is { RoundIsActive: true } eyes)
            eyes.FindEnemiesInArea(_around, Controller.Object.Position, Vector3.UnitZ, Farthest, 360);
        var (chosen, best) = (default(Character), float.NegativeInfinity);
        foreach (var one in _around)
            if (one.IsAlive && Rate(one) is var worth && worth > best)
                (chosen, best) = (one, worth);
        return chosen;
    }

    /// <summary>Sight comes first, then how many are struck, then who is nearest. It does not jump between equals.</summary>
    private float Rate(Character target)
    {
        var way = (target.Object.Position - Controller.Object.Position) with { Y = 0 };
        var worth = -way.Length() / Farthest;
        if (_sight.StopsShots(target.Object.Position))
            return worth;
        worth += 1000 + (target == _target ? 0.1f : 0);
        var ahead = Turn.Unit(way);
        foreach (var one in _around)
            if (one.IsAlive && IsOnLine(one, ahead))
                worth++;
        return worth;
    }

    private bool IsOnLine(Character one, Vector3 ahead)
    {
        var way = (one.Object.Position - Controller.Object.Position) with { Y = 0 };
        var along = Vector3.Dot(way, ahead);
        return along is > 0 and < Near && (way - ahead * along).Length() < one.HitableRadius + ShotRadius && !_sight.AnyObstacle(one.Object.Position);
    }
}
