using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// Holds a trap back until the boss of its room is roused. From then on it fights for him, and begins while he shows himself: so one sees that they belong
/// together, and has nothing else to look at.
/// </summary>
internal sealed class BossTrapModule : BaseModule
{
    /// <summary>Seconds in which his last sparks are still on their way.</summary>
    private const float Breath = 1.5f;

    /// <summary>Seconds that he has to begin something after each of its strikes.</summary>
    private const float Patience = 4;

    internal required ActivateTrapModule _trap;

    /// <summary>How often he has to be roused first.</summary>
    internal int _stage = 1;

    /// <summary>Seconds from then on until it goes off: 0 for what answers his cry.</summary>
    internal float _delay;

    /// <summary>Whether it makes way for the next stage.</summary>
    internal bool _endsWithStage;

    /// <summary>
    /// Seconds that it needs for itself: it waits until he has ended what he is doing, and he begins nothing meanwhile, nor does another trap of his room.
    /// 0 if it strikes beside him.
    /// </summary>
    internal float _turn;

    private bool _isWaiting;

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
            if (!_endsWithStage || !_trap.CanActivate)
                return;

            // it is all his from now on
            _trap.CanActivate = false;
            StopRoutines();
            if (boss.ComesNext == this)
                boss.ComesNext = null;
            boss.Wait(0);
            return;
        }
        _trap.CanActivate = true;
        if (_turn > 0 && _trap.OnTrapActivated is { } strike)
            _trap.OnTrapActivated = () =>
            {
                if (!_isWaiting)
                    Run(IE_TakeTurn(boss, strike));
            };
        _trap.StopActivationTrap();
        _trap.ActivateTrap(_delay);
    }

    /// <summary>He has his turn first, unless he lets it pass, and shows what he has learnt before his room does.</summary>
    private IEnumerator IE_TakeTurn(CreatureAbilitiesModule boss, Action strike)
    {
        _isWaiting = true;
        while (boss.IsTurning || boss.ComesNext is not null)
            yield return null;
        boss.ComesNext = this;
        while (!boss.IsBusy && Clock.Time < boss.WaitsUntil + Patience)
            yield return null;
        boss.Wait(_turn);
        if (boss.IsBusy)
        {
            while (boss.IsBusy)
            {
                yield return null;
                boss.Wait(Breath + _turn);
            }

            yield return After.Seconds(Breath);
        }

        (_isWaiting, boss.ComesNext) = (false, null);
        strike();
    }
}
