namespace Quendal.Characters;

// unfinished
/// <summary>The hero's bow or staff: every shot is a set of volleys that his power-ups made.</summary>
internal sealed class PlayerRangedWeaponCombatModule : RangedWeaponCombatModule
{
    internal float _burstDelay = 0.15f, _MultipleProjectileFrontOffset = 0.1f;

    public void Shot(Vector3 from, Quaternion rotation, int hitsToDestroy, int bounces, int ricochets) { }
}
