using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// Holds a trap back until the boss of its room is roused. From then on it fights for him, and begins while he shows himself: so one sees that they belong
/// together, and has nothing else to look at.
/// </summary>
internal sealed class BossTrapModule : BaseModule
{
    /// <summary>Seconds for which his last sparks are waited for at most.</summary>
    private const float Breath = 1.5f;

    /// <summary>Seconds that he has to begin something after each of its strikes.</summary>
    private const float Patience = 1.5f;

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

    /// <summary>It helps him from the beginning, but only every second time until he is roused.</summary>
    internal bool _isEarly;

    /// <summary>What is said as he is roused speaks of it.</summary>
    internal bool _isNews;

    private Action? _strike;
    private bool _isWaiting;
    private int _calls;

    public override void Initialize()
    {
        base.Initialize();
        _trap.CanActivate = _isEarly;
        _strike = _trap.OnTrapActivated;
        if (_turn > 0)
            _trap.OnTrapActivated = TakeTurn;
        Listen(Release, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
        Listen(EndWithBoss, h => Character.OnCharacterDeath += h, h => Character.OnCharacterDeath -= h);
    }

    private void Release(CreatureAbilitiesModule boss)
    {
        if (boss.TimesRoused != _stage)
        {
            if (!_endsWithStage || !_trap.CanActivate)
                return;

            // it is all his from now on
            _trap.CanActivate = false;
            CallOff(boss);
            boss.Wait(0);
            return;
        }

        CallOff(boss);
        _trap.CanActivate = true;
        _trap.StopActivationTrap();
        _trap.ActivateTrap(_delay);
    }

    /// <summary>Whatever it has announced goes with him, and not only once the room is won.</summary>
    private void EndWithBoss(Character fallen)
    {
        if (fallen is not EnemyCharacter { Boss: true })
            return;
        StopRoutines();
        Controller.GetModule<DeactivateTrapModule>()?.Deactivate();
        foreach (var end in Controller.Object.Components.OfType<OnRoomCleared>())
            end.Callback?.Invoke();
    }

    /// <summary>What it was waiting for belongs to the part of the fight that is over.</summary>
    private void CallOff(CreatureAbilitiesModule boss)
    {
        StopRoutines();
        _isWaiting = false;
        if (boss.ComesNext == this)
            boss.ComesNext = null;
    }

    private void TakeTurn()
    {
        var boss = World.All<EnemyCharacter>().Find(static one => one is { Boss: true, IsAlive: true })?.Controller.GetModule<CreatureAbilitiesModule>();
        if (boss is not null && !_isWaiting && (boss.TimesRoused >= _stage || ++_calls % 2 == 0))
            Run(IE_TakeTurn(boss));
    }

    /// <summary>He has his turn first, unless he lets it pass, and shows what he has learnt before his room does.</summary>
    private IEnumerator IE_TakeTurn(CreatureAbilitiesModule boss)
    {
        _isWaiting = true;
        while (boss.IsTurning || boss.HasParted || boss.ComesNext is not null || BossStarsModule.IsHerosTurn)
            yield return null;
        boss.ComesNext = this;
        var latest = Math.Max(Clock.Time, boss.WaitsUntil) + Patience;
        while (!boss.IsBusy && Clock.Time < latest)
            yield return null;
        boss.Wait(_turn);
        if (boss.IsBusy)
        {
            while (boss.IsBusy)
            {
                yield return null;
                boss.Wait(Breath + _turn);
            }

            var end = Clock.Time + Breath;
            while (Clock.Time < end && AnyShotOf(boss))
                yield return null;
            boss.Wait(_turn);
        }

        (_isWaiting, boss.ComesNext) = (false, null);
        _strike?.Invoke();
    }

    private static bool AnyShotOf(CreatureAbilitiesModule boss) =>
        World.All<BaseProjectile>().Exists(shot => !shot.IsDestroyed && shot.Owner == boss.Caster);
}
