using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>
/// A thin ring closes in on a shot that is about to strike the hero, as long as his blade can still meet it. One that cannot meet him is a little fainter, but
/// never so faint that it would be taken for a spent one.
/// </summary>
internal sealed class ClosingRing : Component
{
    /// <summary>How much is seen of one that cannot meet him.</summary>
    private const float Aside = 0.7f;

    internal required Bead _bead;
    internal required Trail _trail;

    private BaseProjectile? _shot;
    private PlayerCharacter? _hero;
    private Color _streak;
    private bool _isShown;

    /// <summary>All that are about to strike him.</summary>
    public static List<ClosingRing> Shown { get; } = [];

    protected override void WhenCreated() => _streak = _trail.Color;

    protected override void EachFrame()
    {
        _shot ??= Object.Get<BaseProjectile>();
        _hero = _hero.OrNull() ?? World.First<PlayerCharacter>();
        var crosses = _shot is { IsDestroyed: false, Speed: > 0 } && HerosWay.Crosses(_shot);
        _bead.Strength = HerosWay.Fade(_bead.Strength, crosses, Aside);
        _trail.Color = _streak.Fade(_bead.Strength);
        var seconds = crosses && _hero is { IsAlive: true } hero ? HerosWay.SecondsUntil(_shot!, hero.Object.Position) : float.PositiveInfinity;
        var strikes = seconds < HerosWay.Moment;
        _bead.Closing = strikes && _hero!.Controller.GetModule<ParryModule>() is { IsReady: true } ? 1 - seconds / HerosWay.Moment : 0;
        if (strikes == _isShown)
            return;
        _isShown = strikes;
        if (strikes)
            Shown.Add(this);
        else
            Shown.Remove(this);
    }

    protected override void WhenInactive()
    {
        (_bead.Closing, _isShown) = (0, false);
        Shown.Remove(this);
    }
}
