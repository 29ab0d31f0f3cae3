using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Whoever stays on one spot sees arrows at his feet that run away from him, and go along with each small step. They turn red as a harder blow is near, or
/// where staying there is struck by itself, and fly apart as he gets away.
/// </summary>
internal sealed class RootsLook : BaseModule
{
    /// <summary>How urgent it is once he has taken root; a warning makes it 1.</summary>
    private const float Rooted = 0.5f;

    /// <summary>How fast they grow at most, and the seconds for which a warning is seen, and for which they fly apart.</summary>
    private const float Rise = 1.5f, Warning = 0.7f, Breaking = 0.3f;

    internal required ArrowsAway _arrows;
    internal required SoundSource _voice;

    private RootsModule? _stay;
    private bool _isGrown;
    private float _warning;
    private Vector3 _place;

    public override void Initialize()
    {
        base.Initialize();
        _stay = Controller.GetModule<RootsModule>();
        Listen(_stay, Warn, (it, h) => it.OnWarned += h, (it, h) => it.OnWarned -= h);
        Listen(_stay, (float _) => Warn(), (it, h) => it.OnBitten += h, (it, h) => it.OnBitten -= h);
    }

    protected override void EachFrame()
    {
        var (share, isGrown) = (_stay?.Share ?? 0, _stay is { HasTakenRoot: true });
        if (_arrows.Torn <= 0)
            _place = Controller.Object.Position;
        _arrows.Object.Position = _place;
        if (share > RootsModule.Begins)
            Grow(share, isGrown);
        else if (_arrows.Growth > 0)
            Break();
        if (isGrown && !_isGrown)
            _voice.PlayOnce(Sounds.TakesRoot);
        _isGrown = isGrown;
    }

    private void Grow(float share, bool isGrown)
    {
        _warning = Math.Max(0, _warning - Clock.Delta / Warning);
        _arrows.Growth = Math.Min((share - RootsModule.Begins) / (1 - RootsModule.Begins), _arrows.Growth + Rise * Clock.Delta);
        _arrows.Urgency = Math.Max(isGrown ? Rooted : 0, Math.Max(_warning, _stay!.Closeness));
    }

    private void Warn()
    {
        _warning = 1;
        _voice.PlayOnce(Sounds.TakesRoot);
    }

    private void Break()
    {
        if (_arrows is { Torn: 0, Growth: >= 1 })
            _voice.PlayOnce(Sounds.RootsBreak);
        _warning = 0;
        _arrows.Torn += Clock.Delta / Breaking;
        if (_arrows.Torn >= 1)
            (_arrows.Growth, _arrows.Torn) = (0, 0);
    }
}
