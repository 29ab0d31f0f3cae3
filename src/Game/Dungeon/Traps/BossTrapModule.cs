using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Holds a trap back until the boss of its room is roused. From then on it fights for him.</summary>
internal sealed class BossTrapModule : BaseModule
{
    internal required ActivateTrapModule _trap;

    public override void Initialize()
    {
        base.Initialize();
        _trap.CanActivate = false;
        Listen(Release, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
    }

    private void Release(CreatureAbilitiesModule boss) => _trap.CanActivate = true;
}
