using Quendal.Core;

namespace Quendal.Characters.Tasks;

/// <summary>
/// Others have walked against this creature for a moment: where it is narrow nobody gets past whoever has stopped there to shoot. It holds for a few steps.
/// </summary>
internal sealed class IsInTheWay : BehaviourTask
{
    private const float Moment = 0.5f, Steps = 0.8f;

    /// <summary>How far from it others are held up, in metres, and the cosine of the angle at which they pass.</summary>
    private const float Near = 1.7f, Past = 0.7f;

    internal required SharedVariable<Character> _enemy;

    /// <summary>Whoever is so near to his enemy goes no farther for anybody.</summary>
    internal required float _room;

    private readonly List<Collider> _around = [];
    private float _wasFree, _goesUntil;

    protected override BehaviourStatus Update()
    {
        if (_enemy.Value is not { } enemy || Vector3.Distance(enemy.Object.Position, Object.Position) < _room)
            return BehaviourStatus.Failure;
        if (Clock.Time < _goesUntil)
            return BehaviourStatus.Success;
        if (!HoldsUpAnybody())
            _wasFree = Clock.Time;
        if (Clock.Time - _wasFree < Moment)
            return BehaviourStatus.Failure;
        (_goesUntil, _wasFree) = (Clock.Time + Steps, Clock.Time + Steps);
        return BehaviourStatus.Success;
    }

    private bool HoldsUpAnybody()
    {
        Physics.Overlap(Object.Position, Near, Layers.Of(GameLayers.Creature), _around);
        foreach (var collider in _around)
            if (collider.Object != Object && collider.Object.Get<GroundAgent>() is { IsStopped: false } other && other.NextCorner(out var corner)
                && Vector3.Dot(Turn.Unit(corner - other.Object.Position), Turn.Unit(Object.Position - other.Object.Position)) > Past)
                return true;
        return false;
    }
}
