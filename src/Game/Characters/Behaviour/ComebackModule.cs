using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>
/// Whoever leads a room comes again as soon as an opening of his is over, whatever else he was about to do: who has just been struck in the middle of his blow
/// does not stroll about. From Medium on he does so, too, whenever he is alone with the hero and has announced nothing for a moment: nobody stands there and
/// shoots him. One who runs from the hero goes on with that.
/// </summary>
internal sealed class ComebackModule : BaseModule
{
    /// <summary>So many times as fast as the hero walks he runs for that, and for so many seconds he tries.</summary>
    private const float Faster = 1.2f, Longing = 3;

    /// <summary>Seconds for which he does nothing at most.</summary>
    private const float Patience = 0.6f;

    private EnemyCharacter? _self;
    private DazeModule? _daze;
    private HurryModule? _hurry;
    private RunawayModule? _runs;
    private float _comesUntil, _idleFrom;
    private bool _wasOpen;

    /// <summary>He does not wait for his turn beside others.</summary>
    public bool IsComing => Clock.Time < _comesUntil;

    public override void Initialize()
    {
        base.Initialize();
        _self = Controller.Object.Get<EnemyCharacter>();
        (_daze, _hurry) = (Controller.GetModule<DazeModule>(), Controller.GetModule<HurryModule>());
        _runs = Controller.GetModule<RunawayModule>();
    }

    protected override void EachFrame()
    {
        var isOpen = _daze is { IsDazed: true };
        var threatens = _daze is { Threatens: true };
        if (isOpen || threatens)
            _idleFrom = Clock.Time;
        if (_self is { LeadsTheRoom: true, IsAlive: true } && _runs is not { GoesOn: true }
            && (_wasOpen && !isOpen || Clock.Time - _idleFrom > Patience && IsAloneWithHero()))
            Come();
        else if (threatens)
            _comesUntil = 0;
        _wasOpen = isOpen;
    }

    private bool IsAloneWithHero()
    {
        foreach (var one in Everybody.Here)
            if (one is EnemyCharacter { IsAlive: true } && one != _self && one.Controller.GetModule<RestModule>() is not { IsResting: true })
                return false;
        return Controller.GetModule<EliteModule>() is { Difficulty: > GameDifficulty.Easy } && Controller.GetModule<RestModule>() is not { IsResting: true };
    }

    private void Come()
    {
        (_comesUntil, _idleFrom) = (Clock.Time + Longing, Clock.Time + Longing);
        float? range = null;
        foreach (var module in Controller.Modules)
        {
            (module as WeaponCombatModule)?.Recover();
            (module as AloofLeader)?.Strike();
            if (module is RangedWeaponCombatModule { CanCreateProjectile: true, GetAttackRange: var far })
                range = far;
        }

        if (_self!.Feet is { Pace: > 0 and var own } && World.First<PlayerCharacter>() is { Feet.Pace: var his })
            _hurry?.Begin(Math.Max(0, Faster * his / own - 1), isRush: range is null, near: range);
    }
}
