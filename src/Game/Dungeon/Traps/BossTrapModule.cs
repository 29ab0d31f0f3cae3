using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// Holds a trap back until the boss of its room is roused. From then on it fights for him, and begins while he shows himself: so one sees that they belong
/// together, and has nothing else to look at.
/// </summary>
internal sealed class BossTrapModule : BaseModule
{
    /// <summary>Seconds in which his last sparks are still on their way.</summary>
    private const float Breath = 1.5f;

    internal required ActivateTrapModule _trap;

    /// <summary>How often he has to be roused first.</summary>
    internal int _stage = 1;

    /// <summary>Seconds from then on until it goes off: 0 for what answers his cry.</summary>
    internal float _delay;

    /// <summary>Whether it makes way for the next stage.</summary>
    internal bool _endsWithStage;

    /// <summary>
    /// Seconds that it needs for itself on Hard: it waits until he has ended what he is doing, and he begins nothing meanwhile. 0 if it strikes beside him.
    /// </summary>
    internal float _turn;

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
        if (_turn > 0 && boss.Difficulty >= GameDifficulty.Hard && _trap.OnTrapActivated is { } strike)
            _trap.OnTrapActivated = () => Run(IE_TakeTurn(boss, strike));
        _trap.StopActivationTrap();
        _trap.ActivateTrap(_delay);
    }

    private IEnumerator IE_TakeTurn(CreatureAbilitiesModule boss, Action strike)
    {
        boss.Wait(_turn);
        if (boss.IsCasting)
        {
            while (boss.IsCasting)
            {
                yield return null;
                boss.Wait(Breath + _turn);
            }

            yield return After.Seconds(Breath);
        }

        strike();
    }
}
