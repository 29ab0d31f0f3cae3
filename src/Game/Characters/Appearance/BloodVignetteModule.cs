using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Blood on the screen when the hero is hurt, and a pulse while little health is left or much has just gone. Shakes the camera too.</summary>
internal sealed class BloodVignetteModule : HitShakeModule
{
    /// <summary>The health below which the warning pulses, in hit points.</summary>
    internal float _lowHealthWarning = 50;

    /// <summary>If set, the warning comes at this share of the hero's full health instead.</summary>
    internal float? _lowHealthShare;

    /// <summary>The share of his full health that, lost all but at once, makes it pulse too, however much is left.</summary>
    internal float _suddenLoss = 0.15f;

    /// <summary>Injuries up to this size cause no flash.</summary>
    internal float _injuryLevel;

    /// <summary>Its first sound is a heartbeat, which is heard whenever the pulse is at its strongest.</summary>
    internal SoundController? _heart;

    [Inject] internal MapEnemiesModule? _enemies;

    private AttributesModule? _life;
    private GraceModule? _grace;
    private Trait? _health;
    private bool _lowHealth, _injury;
    private int _pulses;

    public override void Initialize()
    {
        base.Initialize();
        _life = Controller.GetModule<AttributesModule>();
        _grace = Controller.GetModule<GraceModule>();
        _health = _life?.Hits;
        Listen(_health, HandleHealthChanged, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
    }

    protected override void EachFrame()
    {
        if (!BloodVignetteEffect.IsCreated)
            return;
        var effect = BloodVignetteEffect.Instance;
        var isStrongest = effect.Pulses != _pulses;
        _pulses = effect.Pulses;
        if ((_lowHealth || _grace?.JustLost > _suddenLoss) && _enemies is not { IsRunWon: true })
        {
            effect.StartLowHealth();
            if (isStrongest && _health!.Value > 0)
                _heart?.Play(0);
            return;
        }

        effect.StopLowHealth();
        if (_injury)
            effect.ShowInjury(_health!.Progress);
        _injury = false;
    }

    private void HandleHealthChanged(Trait health, TraitValueChangeEventArgs change)
    {
        var warning = _lowHealthShare * health.MaxValue ?? _lowHealthWarning;
        if (change.To < warning)
        {
            _lowHealth |= change.From >= warning;
            return;
        }

        _lowHealth = false;
        _injury |= change.To < change.From - _injuryLevel;
    }
}
