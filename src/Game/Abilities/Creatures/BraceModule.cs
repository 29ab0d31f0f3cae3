using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Whoever leads a room and has just been met by a charged shot expects the next one behind a raised shield, and loses little to it. The shield comes down as
/// soon as he strikes himself, or anything but a shot meets him: he is fought, and not shot from one spot. Once he has broken free he waits for no shot to
/// learn that, and raises it after each of his blows. On Easy he never does.
/// </summary>
internal sealed class BraceModule : BaseModule
{
    /// <summary>What such a shot does to him then, as a share of what it would do.</summary>
    private const float Share = 0.3f;

    /// <summary>Seconds for which he holds the shield up at most, and those in which all that strikes belongs to one shot.</summary>
    private const float Longest = 6, OneShot = 0.3f;

    private GuardModule? _guard;
    private DazeModule? _daze;
    private CrownModule? _crown;
    private float _from, _until, _roarsUntil;
    private bool _wasOpen;

    /// <summary>His shield has stopped most of a shot.</summary>
    public event Action? OnStopped;

    public bool IsUp => Clock.Time >= _from && Clock.Time < _until && _crown is { MayBrace: true };

    public override void Initialize()
    {
        base.Initialize();
        (_guard, _daze, _crown) = (Controller.GetModule<GuardModule>(), Controller.GetModule<DazeModule>(), Controller.GetModule<CrownModule>());
        Listen(_crown, Roar, (it, h) => it.OnBrokeFree += h, (it, h) => it.OnBrokeFree -= h);
    }

    /// <summary>Which share of a blow is left for him, who learns from it.</summary>
    public float Bear(Hit blow)
    {
        if (blow.hitter is not RangedWeaponCombatModule { Owner: PlayerCharacter })
            _until = 0;
        if (blow.hitter is not PlayerChargeRangedWeaponCombatModule)
            return 1;
        if (IsUp)
        {
            OnStopped?.Invoke();
            return Share;
        }

        if (Clock.Time >= _until)
            Raise();
        return 1;
    }

    protected override void EachFrame()
    {
        var isOpen = Clock.Time >= _roarsUntil && (_guard is { IsOpen: true } || _daze is { IsDazed: true } or { Threatens: true });
        if (isOpen)
            _until = 0;
        else if (_wasOpen && _crown is { MayBrace: true, IsFree: true })
            Raise();
        _wasOpen = isOpen;
    }

    private void Raise() => (_from, _until) = (Clock.Time + OneShot, Clock.Time + Longest);

    /// <summary>Though he stands there meanwhile.</summary>
    private void Roar() => (_roarsUntil, _wasOpen) = (Clock.Time + CreatureAbilitiesModule.RousingTime, true);
}
