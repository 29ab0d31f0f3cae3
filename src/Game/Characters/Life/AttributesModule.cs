using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Health, and the one moment of death in each life.</summary>
internal sealed class AttributesModule : BaseModule
{
    private BonusesModule? _bonusesModule;
    private float? _baseHealth;
    private bool _baseValuesInitialized, _isDeath;

    public event Action? OnDeath;

    /// <summary>Factories set the maximum that the design data gives.</summary>
    public Trait Hits { get; init; } = new();

    /// <summary>Called with every new value of the health.</summary>
    public Action<float>? HitsChangedCommand { get; set; }

    /// <summary>The health that a continued run starts with; null for full.</summary>
    public float? HitsOnStartup { get; set; }

    /// <summary>Called with true while the starting health is set, which counts as neither injury nor healing.</summary>
    public Action<bool>? IgnoreHealthChangesForAnalyticsChanged { get; set; }

    /// <summary>The maximum before the bonuses of the run.</summary>
    public float BaseHealth => _baseHealth ??=
        (Hits.MaxValue + (_bonusesModule?.GetBonusValue(BonusType.HealthIncrement, BonusScope.Menu) ?? 0))
        * (1 + (_bonusesModule?.GetBonusValue(BonusType.HealthPercent, BonusScope.Menu) ?? 0));

    public bool IsAlive => !Hits.IsEmpty;

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        var reviveModule = Controller.GetModule<ReviveModule>();
        Listen(HandleBonusChanged, h => _bonusesModule?.OnBonusChanged += h, h => _bonusesModule?.OnBonusChanged -= h);
        Listen(HandleRevived, h => reviveModule?.OnRevived += h, h => reviveModule?.OnRevived -= h);
        Listen(HandleHitsChanged, h => Hits.OnValueChanged += h, h => Hits.OnValueChanged -= h);
    }

    public override void Play()
    {
        if (_bonusesModule is null)
            return;
        IgnoreHealthChangesForAnalyticsChanged?.Invoke(true);
        base.Play();
        _baseValuesInitialized = true;
        UpdateMaximum(_bonusesModule);
        Hits.Value = HitsOnStartup ?? Hits.MaxValue;
        IgnoreHealthChangesForAnalyticsChanged?.Invoke(false);
        if (!_isDeath && Hits.IsEmpty)
            Die();
    }

    /// <summary>Keeps the share of health when the maximum changes.</summary>
    private void UpdateMaximum(BonusesModule bonuses)
    {
        var old = Hits.MaxValue;
        Hits.MaxValue = (1 + bonuses.GetBonusValue(BonusType.HealthPercent, BonusScope.Adventure))
            * (BaseHealth + bonuses.GetBonusValue(BonusType.HealthIncrement, BonusScope.Adventure));
        if (old > 0)
            Hits.Value = Hits.Value / old * Hits.MaxValue;
    }

    private void HandleBonusChanged(BonusType bonus, float change)
    {
        if (_baseValuesInitialized && bonus is BonusType.HealthPercent or BonusType.HealthIncrement)
            UpdateMaximum(_bonusesModule!);
    }

    private void HandleHitsChanged(Trait hits, TraitValueChangeEventArgs change)
    {
        HitsChangedCommand?.Invoke(change.To);
        if (!_isDeath && change.To <= 0 && change.To < change.From)
            Die();
    }

    private void Die()
    {
        _isDeath = true;
        OnDeath?.Invoke();
    }

    private void HandleRevived()
    {
        _isDeath = false;
        Hits.Value = Hits.MaxValue;
    }
}
