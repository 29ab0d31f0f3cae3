using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// Holds a trap back until the boss of its room is roused. From then on it fights for him, and begins while he shows himself: so one sees that they belong
/// together, and has nothing else to look at.
/// </summary>
internal sealed class BossTrapModule : BaseModule
{
    internal required ActivateTrapModule _trap;

    /// <summary>How often he has to be roused first.</summary>
    internal int _stage = 1;

    /// <summary>Seconds from then on until it goes off: 0 for what answers his cry.</summary>
    internal float _delay;

    /// <summary>Whether it makes way for the next stage.</summary>
    internal bool _endsWithStage;

    public override void Initialize()
    {
        base.Initialize();
        _trap.CanActivate = false;
        Listen(Release, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
    }

    private void Release(CreatureAbilitiesModule boss)
    {
        if (boss.TimesRoused != _stage)
        {
            _trap.CanActivate &= !_endsWithStage;
            return;
        }
        _trap.CanActivate = true;
        _trap.StopActivationTrap();
        _trap.ActivateTrap(_delay);
    }
}
