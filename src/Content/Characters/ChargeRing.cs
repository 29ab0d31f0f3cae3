/*
 * Copies the charge's progress to the ring in each frame and switches the hum when that progress
 * starts, fills up or returns to zero, while the shot's effect and shake come separately, from the
 * bow's OnAttack event.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>A ring around the hero's feet that fills, and hums, while he charges. The shot that he then lets go shakes the room.</summary>
internal sealed class ChargeRing : BaseModule
{
    internal required GroundArc _ring;
    internal required SoundSource _hum;

    [Inject] internal HitEffectFactory? _effects;

    private ChargeAttackModule? _charge;
    private float _shown;

    public override void Initialize()
    {
        base.Initialize();
        _charge = Controller.GetModule<ChargeAttackModule>();
        Listen(Controller.GetModule<PlayerChargeRangedWeaponCombatModule>(), Blast, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
    }

    protected override void EachFrame()
    {
        var progress = _charge?.Progress.Value ?? 0;
        // While progress rests at 1 the frame ends here, so the endless hum is started once and
        // not restarted in each frame.
        if (progress == _shown)
            return;
        if (progress == 0)
            _hum.Stop();
        else if (_shown == 0)
            Hum(Sounds.ChargeRise, endless: false);
        // If progress leaps from 0 to 1 in one frame, both hums are started and this one replaces
        // the first.
        if (progress >= 1)
            Hum(Sounds.ChargeHold, endless: true);
        // Set last, because the tests above need the value of the frame before.
        _ring.Progress = _shown = progress;
    }

    private void Blast()
    {
        _effects?.CreateAsync(HitEffects.ChargeLeaves, Controller.Object.Position, Quaternion.Identity, null);
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(0.8f);
    }

    private void Hum(SoundClip clip, bool endless)
    {
        (_hum.Clip, _hum.Loop) = (clip, endless);
        _hum.Play();
    }
}
