using Quendal.Core;

namespace Quendal.Characters.Tasks;

/// <summary>Whoever waits for his turn steps away from others who would hide him or whom he would hide. For elites more room is made, and they stay.</summary>
internal sealed class MakeRoom : BehaviourTask
{
    /// <summary>The metres in the picture that he likes to have to the next one, and to an elite, and how far he looks for others.</summary>
    private const float Elbows = 1.3f, ToElites = 1.9f, Near = 2.6f;

    /// <summary>The share of his speed, and the metres for which he needs free floor.</summary>
    private const float Pace = 0.5f, Ahead = 0.4f;

    internal required SharedVariable<MovementModule> _movementModule;
    internal required SharedVariable<Character> _enemy;

    private readonly List<Collider> _others = [];

    protected override BehaviourStatus Update()
    {
        if (_movementModule.Value is not { } movement || _enemy.Value is not { } enemy
            || Object.Get<EnemyCharacter>() is not { Quality: < CreatureQuality.Elite } || Object.Get<GroundAgent>() is not { } feet)
            return BehaviourStatus.Failure;
        var way = Vector3.Zero;
        Physics.Overlap(Object.Position, Near, Layers.Of(GameLayers.Creature), _others);
        foreach (var other in _others)
            if (other.Object != Object && other.Object.Get<EnemyCharacter>() is { IsAlive: true } one)
                way += Turn.Unit((Object.Position - one.Object.Position) with { Y = 0 })
                    * Math.Max((one.Quality >= CreatureQuality.Elite ? ToElites : Elbows) - Picture.Between(Object.Position, one.Object.Position), 0);
        var step = Turn.Unit(way);
        if (step == Vector3.Zero || !Ground.Nearest(Object.Position + step * Ahead, Ahead / 2, out _) || !feet.Fits(step * Ahead))
            return BehaviourStatus.Failure;
        movement.Move(step * Pace);
        movement.LookTo(enemy.Object.Position);
        return BehaviourStatus.Success;
    }
}
