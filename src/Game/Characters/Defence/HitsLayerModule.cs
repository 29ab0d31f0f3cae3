using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Hit points in front of the health that take their share of each blow first.</summary>
internal abstract class HitsLayerModule : BaseModule, IHitableModuleAddon
{
    private BonusesModule? _bonusesModule;

    /// <summary>Passes the blow and how much of it the layer took.</summary>
    public event Action<Hit, float>? OnHit;

    public Trait Hits { get; init; } = new();

    /// <summary>What a continued run starts with.</summary>
    public float? HitsOnStartup { get; set; }

    public Action<float>? HitsChangedCommand { get; set; }

    public abstract int Priority { get; }

    /// <summary>What the layer is filled with when nothing was saved.</summary>
    protected abstract float StartingHits { get; }

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        Listen(Hits, HandleHitsChanged, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
    }

    public override void Play()
    {
        base.Play();
        InitializeBaseValues();
        Hits.Value = HitsOnStartup ?? StartingHits;
        Listen(_bonusesModule, ApplyBonusChange, (it, h) => it.OnBonusChanged += h, (it, h) => it.OnBonusChanged -= h);
    }

    public bool CanGetHit(Hit hit) => IgnoredShare(hit) < 1 && Hits.Value > 0;

    public virtual void GetHit(Hit hit, out float injury)
    {
        var absorbed = Math.Clamp(hit.damage * (1 - IgnoredShare(hit)), 0, Hits.Value);
        Hits.Value -= absorbed;
        hit.damage -= absorbed;
        hit.Warded += absorbed;
        OnHit?.Invoke(hit, absorbed);
        injury = 0;
    }

    protected abstract float IgnoredShare(Hit hit);

    /// <summary>Sets the base values from the lasting bonuses, then the maximum with the bonuses of the run.</summary>
    protected abstract void InitializeBaseValues();

    /// <summary>Only called after <see cref="InitializeBaseValues"/>.</summary>
    protected abstract void ApplyBonusChange(BonusType bonus, float change);

    protected float Bonus(BonusType bonus, BonusScope scope = BonusScope.All) => _bonusesModule?.GetBonusValue(bonus, scope) ?? 0;

    private void HandleHitsChanged(Trait hits, TraitValueChangeEventArgs change) => HitsChangedCommand?.Invoke(change.To);
}
