using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Whoever is within the ring that it carries around walks slower: it is fought from outside.</summary>
internal sealed class SlowingRing : EliteDeed
{
    public const float Radius = 3;

    private const float Interval = 0.25f, Ratio = 0.35f;

    [Inject] internal PlayerCharacter? _hero;

    private float _looksAt;

    /// <summary>What is seen of it.</summary>
    internal required SceneObject _ring;

    protected override void EachFrame()
    {
        var isUp = Life is { IsAlive: true };
        if (_ring.Active != isUp)
            _ring.Active = isUp;
        if (!isUp || Clock.Time < _looksAt)
            return;
        _looksAt = Clock.Time + Interval;
        if (_hero.OrNull() is { IsAlive: true } hero && Vector3.DistanceSquared(hero.Object.Position, Body.Position) < Radius * Radius)
            hero.Controller.GetModule<SlowdownModule>()?.Slowdown("Elite_Ring", Ratio, 2 * Interval);
    }
}
