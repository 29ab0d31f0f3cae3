/*
 * Behaviour tasks that begin a creature's cast, wait for its end or ask whether one is under way,
 * all by polling the shared abilities module.
 */
using Quendal.Abilities;

namespace Quendal.Characters.Tasks;

internal sealed class Cast : BehaviourTask
{
    internal required SharedVariable<BaseAbilitiesModule> _abilitiesModule;

    protected override BehaviourStatus Update()
    {
        if (_abilitiesModule.Value is not { } abilities)
            return BehaviourStatus.Failure;
        if (abilities.IsCasting)
            return BehaviourStatus.Running;
        // The turn is asked for last, so nobody takes one for a cast that cannot begin; whatever
        // goes along needs none.
        if (!abilities.CanCast() || !(abilities.GoesAlong || IsTurn.Take(IsTurn.Deed.Cast, Object)))
            return BehaviourStatus.Failure;
        abilities.Cast();
        // Success means begun, not ended.
        return BehaviourStatus.Success;
    }
}

internal sealed class WaitUntilEndOfCast : BehaviourTask
{
    internal required SharedVariable<BaseAbilitiesModule> _abilitiesModule;

    /// <summary>
    /// Without a module it succeeds at once, so nothing waits for ever.
    /// </summary>
    protected override BehaviourStatus Update() => _abilitiesModule.Value is { IsCasting: true } ? BehaviourStatus.Running : BehaviourStatus.Success;
}

internal sealed class IsCasting : BehaviourTask
{
    internal required SharedVariable<BaseAbilitiesModule> abilitiesModule;

    protected override BehaviourStatus Update() => abilitiesModule.Value is { IsCasting: true } ? BehaviourStatus.Success : BehaviourStatus.Failure;
}
