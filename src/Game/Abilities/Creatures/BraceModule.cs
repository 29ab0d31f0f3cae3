using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Whoever leads a room and has just been met by a charged shot expects the next one behind a raised shield, and loses little to it. The shield comes down as
/// soon as he strikes himself, or anything but a shot meets him: he is fought, and not shot from one spot. On Easy he never learns that.
/// </summary>
internal sealed class BraceModule : BaseModule
{
    /// <summary>What such a shot does to him then, as a share of what it would do.</summary>
    private const float Share = 0.3f;

    /// <summary>Seconds for which he holds the shield up at most, and those in which all that strikes belongs to one shot.</summary>
    private const float Longest = 6, OneShot = 0.3f;

    private GuardModule? _guard;
    private DazeModule? _daze;
    private float _from, _until;

    /// <summary>His shield has stopped most of a shot.</summary>
    public event Action? OnStopped;

    public bool IsUp => Clock.Time >= _from && Clock.Time < _until;

    public override void Initialize()
    {
        base.Initialize();
        (_guard, _daze) = (Controller.GetModule<GuardModule>(), Controller.GetModule<DazeModule>());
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
            (_from, _until) = (Clock.Time + OneShot, Clock.Time + Longest);
        return 1;
    }

    protected override void EachFrame()
    {
        if (IsUp && (_guard is { IsOpen: true } || _daze is { IsDazed: true } or { Threatens: true }))
            _until = 0;
    }
}
