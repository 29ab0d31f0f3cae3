using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// How long the hero has stayed on one spot is seen at his feet: roots grow round them and redden, and in the last moment a ring closes and is gone, or it
/// would be taken for the mark of a blow. As long as the roots are red it is dear to stand there. They tighten as they warn him, and break as he steps off.
/// </summary>
internal sealed class RootsLook : BaseModule
{
    /// <summary>The share of the time after which the ring begins to close.</summary>
    private const float Closing = 0.7f;

    /// <summary>How fast they grow at most, and the seconds for which they tighten, their pieces fly, and the closed ring fades.</summary>
    private const float Rise = 1.5f, Tightening = 0.7f, Breaking = 0.45f, Fading = 0.4f;

    private static readonly Color Growing = "#d9b27c", Grown = "#ff4a2e", Flash = "#fff0d0", Behind = "#1a1230b0";

    internal required GroundRoots _roots;
    internal required GroundArc _ring;
    internal required SoundSource _voice;

    private RootsModule? _stay;
    private bool _isGrown;
    private float _faded;
    private Vector3 _place;

    public override void Initialize()
    {
        base.Initialize();
        _stay = Controller.GetModule<RootsModule>();
        Listen(_stay, Tighten, (it, h) => it.OnWarned += h, (it, h) => it.OnWarned -= h);
    }

    protected override void EachFrame()
    {
        var (share, isGrown) = (_stay?.Share ?? 0, _stay is { HasTakenRoot: true });
        if (_roots.Growth <= 0)
            _place = Controller.Object.Position;
        _roots.Object.Position = _place;
        if (share > RootsModule.Begins)
            Grow(share, isCalm: share == 1 && !isGrown);
        else if (_roots.Growth > 0)
            Break();
        if (isGrown && !_isGrown)
            _voice.PlayOnce(Sounds.TakesRoot);
        _isGrown = isGrown;
    }

    /// <param name="isCalm">He charges a shot: that is a reason to stand there.</param>
    private void Grow(float share, bool isCalm)
    {
        var closed = isCalm ? 0 : Math.Clamp((share - Closing) / (1 - Closing), 0, 1);
        _roots.Growth = Math.Min((share - RootsModule.Begins) / (1 - RootsModule.Begins), _roots.Growth + Rise * Clock.Delta);
        _roots.Tightness = Math.Max(0, _roots.Tightness - Clock.Delta / Tightening);
        _roots.Color = Mix.Between(Mix.Between(Growing, Grown, closed), Flash, _roots.Tightness);
        _faded = closed < 1 ? 0 : Math.Min(1, _faded + Clock.Delta / Fading);
        (_ring.Progress, _ring.Color, _ring.Back) = (_faded < 1 ? closed : 0, _roots.Color.Fade(1 - _faded), Behind.Fade(1 - _faded));
    }

    private void Tighten()
    {
        _roots.Tightness = 1;
        _voice.PlayOnce(Sounds.TakesRoot);
    }

    private void Break()
    {
        if (_roots is { Torn: 0, Growth: >= 1 })
            _voice.PlayOnce(Sounds.RootsBreak);
        (_ring.Progress, _roots.Tightness) = (0, 0);
        _roots.Torn += Clock.Delta / Breaking;
        if (_roots.Torn >= 1)
            (_roots.Growth, _roots.Torn) = (0, 0);
    }
}
