using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A ring around the hero's feet that fills, and hums, while he charges.</summary>
internal sealed class ChargeRing : BaseModule
{
    internal required GroundArc _ring;
    internal required SoundSource _hum;

    private ChargeAttackModule? _charge;
    private float _shown;

    public override void Initialize()
    {
        base.Initialize();
        _charge = Controller.GetModule<ChargeAttackModule>();
    }

    protected override void EachFrame()
    {
        var progress = _charge?.Progress.Value ?? 0;
        if (progress == _shown)
            return;
        if (progress == 0)
            _hum.Stop();
        else if (_shown == 0)
            Hum(Sounds.ChargeRise, endless: false);
        if (progress >= 1)
            Hum(Sounds.ChargeHold, endless: true);
        _ring.Progress = _shown = progress;
    }

    private void Hum(SoundClip clip, bool endless)
    {
        (_hum.Clip, _hum.Loop) = (clip, endless);
        _hum.Play();
    }
}
