using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Shoots a weapon without a target, as often as it can.</summary>
internal sealed class AutoFire : Component
{
    internal required RangedWeaponCombatModule _rangedModule;

    protected override void EachFrame()
    {
        if (_rangedModule.CanAttack(null))
            _rangedModule.Attack(null);
    }
}
