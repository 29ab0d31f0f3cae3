using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Whoever winds up for a blow has no guard. The first blow of the blade that is meant for him, and begins meanwhile, hurts him many times as much, and in
/// full also if he usually endures more than others. He does not get to strike at all, unless he is a boss. Whom others guard is not open to it.
/// </summary>
internal sealed class GuardModule : BaseModule, IHitableModuleAddon
{
    /// <summary>How many times as much harm such a blow does.</summary>
    public const float Harm = 3.6f;

    /// <summary>A blow lands so many seconds after the wind-up is over: until then it can still be stopped.</summary>
    private const float Late = 0.2f;

    /// <summary>Seconds for which he waits for a blow that has begun: it needs fewer to come down.</summary>
    private const float Caught = 0.3f;

    /// <summary>Seconds for which he keeps his guard up after that: he must get to strike.</summary>
    private const float Wary = 4;

    private ReactionModule? _reaction;
    private DazeModule? _daze;
    private CrownModule? _crown;
    private float _openUntil, _waryUntil, _caughtUntil;

    /// <summary>He has been struck without a guard.</summary>
    public event Action? OnCaught;

    public bool IsOpen => Clock.Time < _openUntil && Clock.Time >= _waryUntil;

    /// <summary>Before anything that lessens the blow.</summary>
    public int Priority => int.MaxValue;

    public override void Initialize()
    {
        base.Initialize();
        (_reaction, _daze, _crown) = (Controller.GetModule<ReactionModule>(), Controller.GetModule<DazeModule>(), Controller.GetModule<CrownModule>());
    }

    /// <summary>The hero begins a blow at him: whoever was told in time is not too late.</summary>
    public void Catch()
    {
        (_caughtUntil, _openUntil) = (Clock.Time + Caught, 0);
        _daze?.Falter(Caught);
    }

    public bool CanGetHit(Hit hit) =>
        Clock.Time < _caughtUntil && hit.hitter is PlayerMeleeWeaponCombatModule { IsAsked: true, IsWhirling: false };

    public void GetHit(Hit hit, out float injury)
    {
        hit.MakeGreat(Harm);
        (hit.IsTimely, injury) = (true, 0);
        (_waryUntil, _caughtUntil) = (Clock.Time + Wary, 0);
        OnCaught?.Invoke();
    }

    protected override void EachFrame()
    {
        if (_reaction is { WindsUp: true } && _daze is not ({ IsDazed: true } or { IsFirm: true }) && _crown is not { IsGuarded: true })
            _openUntil = Clock.Time + Late;
    }
}
