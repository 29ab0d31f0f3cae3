using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Round the feet of whoever stays on one spot roots come out of the floor, and go along with each small step. They climb higher as a harder blow is near, or
/// where staying there is struck by itself, and are torn as he gets away. Before they bite the spot is as red as any other that one has to leave, and a ring
/// closes in on it.
/// </summary>
internal sealed class RootsLook : BaseModule
{
    /// <summary>How urgent it is once he has taken root; a warning makes it 1.</summary>
    private const float Rooted = 0.5f;

    /// <summary>How fast they grow at most, and the seconds for which a warning is seen, and for which they fly apart.</summary>
    private const float Rise = 1.5f, Warning = 0.7f, Breaking = 0.3f;

    /// <summary>The ring's radius as it appears, in metres.</summary>
    private const float Wide = 2.4f;

    private static readonly Color Red = "#ff2a1e";

    internal required Tendrils _roots;
    internal required GroundMark _spot, _ring;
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
        if (_roots.Torn <= 0)
            _place = Controller.Object.Position;
        _roots.Object.Position = _place;
        var closeness = isGrown ? _stay!.Closeness : 0;
        (_spot.Radius, _ring.Radius) = (RootsModule.Square, float.Lerp(Wide, RootsModule.Square, closeness));
        (_spot.Color, _ring.Color) = (Red.Fade(0.45f * closeness), Red.Fade(Math.Min(4 * closeness, 0.9f)));
        if (share > RootsModule.Begins)
            Grow(share, isGrown);
        else if (_roots.Growth > 0)
            Break();
        if (isGrown && !_isGrown)
            _voice.PlayOnce(Sounds.TakesRoot);
        _isGrown = isGrown;
    }

    private void Grow(float share, bool isGrown)
    {
        if (_roots.Growth == 0 && PresentLand.Tendrils is { } colours)
            _roots.Colours = colours;
        _warning = Math.Max(0, _warning - Clock.Delta / Warning);
        _roots.Growth = Math.Min((share - RootsModule.Begins) / (1 - RootsModule.Begins), _roots.Growth + Rise * Clock.Delta);
        _roots.Urgency = Math.Max(isGrown ? Rooted : 0, Math.Max(_warning, _stay!.Closeness));
    }

    private void Warn()
    {
        _warning = 1;
        _voice.PlayOnce(Sounds.TakesRoot);
    }

    private void Break()
    {
        if (_roots is { Torn: 0, Growth: >= 1 })
            _voice.PlayOnce(Sounds.RootsBreak);
        _warning = 0;
        _roots.Torn += Clock.Delta / Breaking;
        if (_roots.Torn >= 1)
            (_roots.Growth, _roots.Torn) = (0, 0);
    }
}
