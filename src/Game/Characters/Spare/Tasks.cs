/*
 * Conditions for a behaviour tree: each reads its shared variables anew on every update and
 * answers at once with Success or Failure, so none keeps the tree waiting.
 */
using Quendal.Dungeon;

namespace Quendal.Characters.Tasks;

internal sealed class CanUseMapObject : BehaviourTask
{
    internal required SharedVariable<UserModule> userModule;
    internal required SharedVariable<MapObject> mapObject;

    /// <summary>
    /// An empty variable, or a map object that is not IUsable, gives Failure before CanUse is
    /// asked.
    /// </summary>
    protected override BehaviourStatus Update() =>
        userModule.Value is { } user && mapObject.Value is IUsable usable && user.CanUse(usable) ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

internal sealed class SharedMapObjectIsNull : BehaviourTask
{
    internal required SharedVariable<MapObject> variable;

    protected override BehaviourStatus Update() => variable.Value is null ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

internal sealed class CompareSharedCharacter : BehaviourTask
{
    internal required SharedVariable<Character> variable, compareTo;

    /// <summary>
    /// Two empty variables count as equal and give Success.
    /// </summary>
    protected override BehaviourStatus Update() => variable.Value == compareTo.Value ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

internal sealed class IsInFleeRange : BehaviourTask
{
    internal required SharedVariable<EnemyFleeModule> _fleeModule;
    internal required SharedVariable<Vector3> _position;

    /// <summary>
    /// Without a flee module the answer is Failure, the same as for a position out of range.
    /// </summary>
    protected override BehaviourStatus Update() =>
        _fleeModule.Value is { } flee && flee.InFleeRange(_position.Value) ? BehaviourStatus.Success : BehaviourStatus.Failure;
}
