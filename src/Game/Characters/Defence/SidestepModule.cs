using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// Whoever stands in a mark until shortly before its blow, and is out of it when that lands, is told that he has dodged it, and a spark lights. Luck has
/// another word: <see cref="DodgingModule"/>.
/// </summary>
internal sealed class SidestepModule : BaseModule
{
    /// <summary>So many seconds before the blow he must still stand there: whoever leaves sooner was in no danger.</summary>
    private const float LastMoment = 0.6f;

    /// <summary>Within so many seconds of its end a mark strikes, and is not given up any more.</summary>
    private const float Landing = 0.1f;

    /// <summary>Metres that he must have gone: a mark may turn away from him by itself.</summary>
    private const float Step = 0.4f;

    /// <summary>Seconds in which the blow would have hurt him, and those until he is praised again.</summary>
    private const float Doubt = 0.25f, Rest = 3;

    /// <summary>So many seconds the praise waits while he stands in the next mark: there it would be read as a mistake.</summary>
    private const float Patience = 1;

    /// <summary>Seconds after a wound in which he is praised for nothing.</summary>
    private const float Aftermath = 0.5f;

    /// <summary>The same for what the one who dealt it does next: to him it is one attack.</summary>
    private const float Grudge = 2;

    /// <summary>Where he was seen last in each mark that is about to strike, and when.</summary>
    private readonly Dictionary<BaseTarget, (Vector3 Place, float Time)> _stoodIn = [];

    private float _toldAt = float.MaxValue, _restsUntil, _praisesUntil, _fooledAt, _woundedAt;
    private Actor? _fooled, _wounder;

    /// <summary>He has dodged a blow.</summary>
    public event Action? OnDodged;

    /// <summary>That one has just struck where the hero stood until shortly before.</summary>
    public bool HasFooled(Actor? one) => one is not null && one == _fooled && Clock.Time < _fooledAt + Rest;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Controller.GetModule<HitableModule>(), Forget, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _stoodIn.Clear();
        (_toldAt, _restsUntil, _praisesUntil) = (float.MaxValue, 0, 0);
    }

    protected override void EachFrame()
    {
        if (Clock.Time >= _toldAt)
            Tell();
        var place = Controller.Object.Position;
        if (Clock.Time < _praisesUntil && Warnings.CountAround(place, 0) == 0)
            Praise();
        if (Clock.Time < _restsUntil)
            return;
        foreach (var mark in BaseTarget.Shown)
        {
            if (!mark.IsShowed || mark.OnlyAnnounces || mark.IsHeros || mark.Remaining > LastMoment)
                _stoodIn.Remove(mark);
            else if (mark.Covers(place, 0))
                _stoodIn[mark] = (place, Clock.Time);
            else if (mark.Remaining < Landing && _stoodIn.Remove(mark, out var left) && Clock.Time - left.Time < LastMoment
                && Vector3.DistanceSquared(left.Place, place) > Step * Step
                && (mark.Striker is null || mark.Striker != _wounder || Clock.Time > _woundedAt + Grudge))
                (_toldAt, _restsUntil, _fooled, _fooledAt) = (Clock.Time + Doubt, Clock.Time + Rest, mark.Striker, Clock.Time);
        }
    }

    private void Tell()
    {
        (_toldAt, _praisesUntil) = (float.MaxValue, Clock.Time + Patience);
        Controller.GetModule<SparksModule>()?.Light(Controller.Object.Position);
        OnDodged?.Invoke();
    }

    private void Praise()
    {
        _praisesUntil = 0;
        RunScreens.Get<InjuriesController>()?.ShowSidestep(Controller.GetModule<InjuryModule>()?.Anchor ?? Controller.Object);
    }

    /// <summary>It has struck him all the same, or another blow has. Marks are seen for a moment longer, and leaving them then is no feat.</summary>
    private void Forget(Hit hit)
    {
        (_toldAt, _restsUntil, _praisesUntil) = (float.MaxValue, Clock.Time + Aftermath, 0);
        (_wounder, _woundedAt) = ((hit.hitter as IOwnable)?.Owner, Clock.Time);
    }
}
