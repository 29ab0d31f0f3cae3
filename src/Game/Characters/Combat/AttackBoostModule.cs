using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Adds blows of the elements that the attacker's power-ups command to each physical one.</summary>
internal sealed class AttackBoostModule : BaseModule
{
    public void ExtendHit(BaseCombatModule combatModule, IHitable target, Hit hit, List<Hit> hits) { }
}
