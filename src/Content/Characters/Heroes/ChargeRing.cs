using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// A ring around the hero's feet that fills, and hums, while he charges. While it waits for him to stand it is silent, and the rest of it blinks in dashes; as
/// he does it flares up. It flashes and rings once it is full. Let go too early it goes up in smoke, unless there was enough of it for a harder plain shot. The
/// charged one shakes the room, the harder the more sparks it takes along.
/// </summary>
internal sealed class ChargeRing : BaseModule
{
    /// <summary>Whoever lets go with so little of a charge did not want one.</summary>
    private const float Tap = 0.25f;

    /// <summary>Seconds from one blink to the next, and those in which a flare is over.</summary>
    private const float Blink = 0.5f, Flare = 0.3f;

    private const string TooEarly = "combat/too_early", Wasted = "combat/stars_wasted";

    internal required GroundArc _ring;
    internal required SoundSource _hum;

    private ChargeAttackModule? _charge;
    private PlayerChargeRangedWeaponCombatModule? _bow;
    private Restraint? _restraint;
    private float _shown, _flare, _width;
    private bool _waits;
    private Color _colour, _back;

    public override void Initialize()
    {
        base.Initialize();
        (_colour, _back, _width) = (_ring.Color, _ring.Back, _ring.Width);
        _charge = Controller.GetModule<ChargeAttackModule>();
        _bow = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        _restraint = Controller.GetModule<Restraint>();
        Listen(_bow, Blast, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(_charge, Complete, (it, h) => it.OnCharged += h, (it, h) => it.OnCharged -= h);
        Listen(_charge, Thump, (it, h) => it.OnShoved += h, (it, h) => it.OnShoved -= h);
        Listen(_charge, GiveUp, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
    }

    protected override void EachFrame()
    {
        var progress = _charge?.Progress.Value ?? 0;
        var seen = _restraint?.Share ?? 1;
        ShowWaiting(_charge is { Waits: true });
        var blink = _waits ? 0.7f + 0.3f * MathF.Sin(MathF.Tau * Clock.Time / Blink) : 0;
        (_ring.Color, _ring.Back, _ring.Open) = (_colour.Fade(seen), _back.Fade(seen), Color.White.Fade(blink * seen));
        _ring.Width = _width * (1 + _flare);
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

    private void ShowWaiting(bool waits)
    {
        _flare = Math.Max(0, _flare - Clock.Delta / Flare);
        if (waits == _waits)
            return;
        _waits = waits;
        if (waits)
            _hum.Stop();
        else if (_charge is { IsSteady: true })
        {
            _flare = 1;
            Hum(Sounds.ChargeRise, endless: false);
        }
    }

    private void Blast()
    {
        var sparks = _bow!.Sparks;
        var isMighty = sparks == SparksModule.Most;
        _restraint?.Show(isMighty ? HitEffects.MightyShotLeaves : HitEffects.ChargeLeaves);
        if (isMighty)
            _hum.PlayOnce(Sounds.MightyShot);
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(0.4f + 0.3f * sparks);
    }

    private void Thump() => Show(HitEffects.AirRing, Sounds.HeavyAttack);

    private void Complete()
    {
        Show(HitEffects.ChargeFull, Sounds.ChargeFull);
        foreach (var model in Controller.Object.GetBelow<Model>())
            model.Flash("#ffd46ab0");
    }

    /// <summary>
    /// Whoever strikes with the blade in place of the shot has done nothing wrong, nor has he who knows what half a charge is worth, unless a boss sees stars:
    /// they are worth the whole of one.
    /// </summary>
    private void GiveUp(float charge)
    {
        if (charge is <= 0 or >= 1)
            return;
        var isWanted = charge > Tap && Controller.GetModule<BladeInputModule>()?.IsTap(charge) != true;
        if (isWanted && BossStarsModule.IsHerosTurn)
            Tell(Wasted);
        else if (isWanted && !_waits && !(_charge!.IsChargeAttackRequested && ChargeAimModule.IsPractised))
            Tell(TooEarly);
        if (_charge!.IsChargeAttackRequested)
            Show(HitEffects.ChargeLeaves, Sounds.ChargedShot);
        else
            Show(HitEffects.ChargeLost, Sounds.ChargeLost);
    }

    private void Tell(string words) => RunScreens.Get<InjuriesController>()?.ShowWord(Controller.GetModule<InjuryModule>()!.Anchor, words);

    private void Show(int effect, SoundClip sound)
    {
        _restraint?.Show(effect);
        _hum.PlayOnce(sound);
    }

    private void Hum(SoundClip clip, bool endless)
    {
        (_hum.Clip, _hum.Loop) = (clip, endless);
        _hum.Play();
    }
}
