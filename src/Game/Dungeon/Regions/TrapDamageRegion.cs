/*
 * Hands whoever the base region reports to every trap in its list, and each strikes only if its
 * own check allows it.
 */
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Lets traps strike whoever stays in it.</summary>
internal sealed class TrapDamageRegion : BaseRegion<Character>
{
    internal List<TrapCombatModule> _traps = [];

    public bool ApplyDamageOnEnter { get; init; }

    protected override void OnEnter(Character visitor)
    {
        // Entry goes through the same check as staying, so a trap that cannot attack yet does not
        // strike here either.
        if (ApplyDamageOnEnter)
            OnStay(visitor);
    }

    protected override void OnExit(Character visitor) { }

    protected override void OnStay(Character visitor)
    {
        foreach (var trap in _traps)
            if (trap.CanAttack(visitor))
                trap.Attack(visitor);
    }
}
