using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// While its line holds the hero, or the floor hides it, plain shots glance off a creature: to stand and shoot is no answer. A blade ends that.
/// </summary>
internal sealed class HoldModule : BaseModule, IHitableModuleAddon
{
    /// <summary>What is left of a plain shot.</summary>
    private const float Share = 0.15f;

    public event Action? OnCut;

    /// <summary>A shot has glanced off.</summary>
    public event Action? OnUnhurt;

    public bool Holds { get; set; }

    /// <summary>Before anything else that lessens the blow.</summary>
    public int Priority => int.MaxValue;

    public bool CanGetHit(Hit hit) => Holds && hit.hitter is PlayerRangedWeaponCombatModule or PlayerMeleeWeaponCombatModule;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        if (hit.hitter is PlayerMeleeWeaponCombatModule)
        {
            OnCut?.Invoke();
            return;
        }

        hit.damage *= Share;
        OnUnhurt?.Invoke();
    }
}
