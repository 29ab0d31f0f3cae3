using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Whoever leads a room comes again as soon as an opening of his is over, whatever else he was about to do: who has just been struck in the middle of his blow
/// does not stroll about. One who runs from the hero goes on with that.
/// </summary>
internal sealed class ComebackModule : BaseModule
{
    /// <summary>So many times as fast as the hero walks he runs for that, and for so many seconds he tries.</summary>
    private const float Faster = 1.2f, Longing = 3;

    private EnemyCharacter? _self;
    private DazeModule? _daze;
    private HurryModule? _hurry;
    private RunawayModule? _runs;
    private float _comesUntil;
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
        if (_wasOpen && !isOpen && _self is { LeadsTheRoom: true, IsAlive: true } && _runs is not { GoesOn: true })
            Come();
        else if (_daze is { Threatens: true })
            _comesUntil = 0;
        _wasOpen = isOpen;
    }

    private void Come()
    {
        _comesUntil = Clock.Time + Longing;
        var shoots = false;
        foreach (var module in Controller.Modules)
        {
            (module as WeaponCombatModule)?.Recover();
            (module as AloofLeader)?.Strike();
            shoots |= module is RangedWeaponCombatModule { CanCreateProjectile: true };
        }

        if (_self!.Feet is { MovementSpeed: > 0 and var own } && World.First<PlayerCharacter>() is { Feet.MovementSpeed: var his })
            _hurry?.Begin(Math.Max(0, Faster * his / own - 1), isRush: !shoots);
    }
}
