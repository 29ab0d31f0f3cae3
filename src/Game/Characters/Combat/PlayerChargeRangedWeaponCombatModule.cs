using Quendal.Abilities;

namespace Quendal.Characters;

// unfinished
/// <summary>Fires what the hero has charged: twice as hard, and with all that his power-ups add to charged shots.</summary>
internal sealed class PlayerChargeRangedWeaponCombatModule : RangedWeaponCombatModule
{
    /// <summary>Where the word pops up.</summary>
    internal SceneObject? _chargeIndication;

    public event Action? OnChargeHit;

    /// <summary>A curse: shots fly anywhere.</summary>
    public bool Blinded { get; set; }

    public void Shot(Vector3 from, Quaternion rotation, int hitsToDestroy, int bounces, int ricochets) { }

    public void HandleChargeHit(BaseProjectile projectile, IHitable target) { }
}
