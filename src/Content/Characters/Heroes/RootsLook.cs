using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// How well the creatures aim at a hero who stays on one spot is seen at his feet: white corners close in on them, and go along with each small step.
/// They are neither red nor a ring, which are the marks of blows. They tighten as they warn him, and fly apart as he gets away. Where staying there is
/// struck by itself red runs along them, and closes with each bite.
/// </summary>
internal sealed class RootsLook : BaseModule
{
    /// <summary>The share of the time after which they begin to close.</summary>
    private const float Closing = 0.7f;

    /// <summary>How tight they are once they have closed; a warning makes it 1.</summary>
    private const float Closed = 0.5f;

    /// <summary>How fast they grow at most, and the seconds for which they tighten, and for which their pieces fly.</summary>
    private const float Rise = 1.5f, Tightening = 0.7f, Breaking = 0.3f;

    internal required GroundSights _sights;
    internal required SoundSource _voice;

    private RootsModule? _stay;
    private bool _isGrown;
    private float _tug;
    private Vector3 _place;

    public override void Initialize()
    {
        base.Initialize();
        _stay = Controller.GetModule<RootsModule>();
        Listen(_stay, Tighten, (it, h) => it.OnWarned += h, (it, h) => it.OnWarned -= h);
        Listen(_stay, (float _) => Tighten(), (it, h) => it.OnBitten += h, (it, h) => it.OnBitten -= h);
    }

    protected override void EachFrame()
    {
        var (share, isGrown) = (_stay?.Share ?? 0, _stay is { HasTakenRoot: true });
        if (_sights.Torn <= 0)
            _place = Controller.Object.Position;
        _sights.Object.Position = _place;
        _sights.Shut = _stay?.Closeness ?? 0;
        if (share > RootsModule.Begins)
            Grow(share, isCalm: share == 1 && !isGrown);
        else if (_sights.Growth > 0)
            Break();
        if (isGrown && !_isGrown)
            _voice.PlayOnce(Sounds.TakesRoot);
        _isGrown = isGrown;
    }

    /// <param name="isCalm">He charges a shot: that is a reason to stand there.</param>
    private void Grow(float share, bool isCalm)
    {
        var (closed, bite) = (isCalm ? 0 : Math.Clamp((share - Closing) / (1 - Closing), 0, 1), _stay!.Closeness);
        _tug = Math.Max(0, _tug - Clock.Delta / Tightening);
        _sights.Growth = Math.Min((share - RootsModule.Begins) / (1 - RootsModule.Begins), _sights.Growth + Rise * Clock.Delta);
        _sights.Tightness = float.Lerp(Closed * closed, 1, Math.Max(_tug, bite * bite));
    }

    private void Tighten()
    {
        _tug = 1;
        _voice.PlayOnce(Sounds.TakesRoot);
    }

    private void Break()
    {
        if (_sights is { Torn: 0, Growth: >= 1 })
            _voice.PlayOnce(Sounds.RootsBreak);
        _tug = 0;
        _sights.Torn += Clock.Delta / Breaking;
        if (_sights.Torn >= 1)
            (_sights.Growth, _sights.Torn) = (0, 0);
    }
}
