using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// How long the hero has stayed on one spot is seen at his feet: roots grow round them, and glow once he has taken root. A step tears them. If that was no way
/// off the spot, they are soon there again.
/// </summary>
internal sealed class RootsLook : BaseModule
{
    /// <summary>The share of the time after which they begin to grow: whoever only shoots sees none.</summary>
    private const float Begun = 0.375f;

    /// <summary>Metres that tear them, and how fast they grow back and wither, a second.</summary>
    private const float Step = 0.3f, Rise = 1.5f, Fall = 8;

    private static readonly Color Growing = "#d9b27c", Grown = "#ffb13d";

    internal required GroundRoots _roots;
    internal required SoundSource _voice;

    private RootsModule? _stay;
    private Vector3 _place;
    private bool _isGrown;

    public override void Initialize()
    {
        base.Initialize();
        _stay = Controller.GetModule<RootsModule>();
    }

    protected override void EachFrame()
    {
        var growth = Math.Clamp(((_stay?.Share ?? 0) - Begun) / (1 - Begun), 0, 1);
        var (hero, stays) = (Controller.Object.Position, Vector3.DistanceSquared(Controller.Object.Position, _place) < Step * Step);
        _roots.Growth = stays && growth > 0 ? Math.Min(growth, _roots.Growth + Rise * Clock.Delta) : Math.Max(0, _roots.Growth - Fall * Clock.Delta);
        if (_roots.Growth <= 0)
            _place = hero;
        _roots.Object.Position = _place;
        var isGrown = _stay is { HasTakenRoot: true };
        _roots.Color = isGrown ? Grown : Growing;
        if (isGrown && !_isGrown)
            _voice.PlayOnce(Sounds.TakesRoot);
        _isGrown = isGrown;
    }
}
