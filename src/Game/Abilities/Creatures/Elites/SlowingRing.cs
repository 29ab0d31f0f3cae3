using System.Collections;
using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>
/// Whoever is within the ring that it carries around walks slower: it is fought from outside. There is none while others keep blows from it, or the ring would
/// seem to do that, and while he strikes all that it holds: nobody is held where he has to run.
/// </summary>
internal sealed class SlowingRing : EliteDeed
{
    public const float Radius = 3;

    private const float Interval = 0.25f, Ratio = 0.35f;

    private const int Rubble = 6;

    /// <summary>
    /// In earnest the ring is wider, and he strikes nearly all that it holds: at once, soon again, and then after longer rests. Its edge is seen round that.
    /// </summary>
    private const float Wide = 4.6f, Edge = 0.5f, Warning = 1.9f, ShortRest = 0.8f, LongRest = 4;

    private readonly AOEData _stamp = new() { EffectID = Rubble, Range = Wide - Edge, ChannellingTime = Warning, GetDamageCoeff = () => 1.2f };

    private float _looksAt, _radius = Radius;

    /// <summary>What is seen of it.</summary>
    internal required SceneObject _ring;

    protected override IEnumerator DoInEarnest()
    {
        _radius = Wide;
        foreach (var mark in _ring.GetBelow<GroundMark>())
            mark.Radius = Wide;
        for (var times = 1; ; times++)
        {
            yield return WaitForHero(Wide - Edge);
            yield return StrikeRound(_stamp);
            yield return After.Seconds(times % 2 == 1 ? ShortRest : LongRest);
        }
    }

    protected override void EachFrame()
    {
        var isUp = Life is { IsAlive: true } && !Threatens && Crown is not { IsCovered: true };
        if (_ring.Active != isUp)
            _ring.Active = isUp;
        if (!isUp || Clock.Time < _looksAt)
            return;
        _looksAt = Clock.Time + Interval;
        if (!IsNear(_radius))
            return;
        Times = Math.Max(Times, 1);
        _hero!.Controller.GetModule<SlowdownModule>()?.Slowdown("Elite_Ring", Ratio, 2 * Interval);
    }
}
