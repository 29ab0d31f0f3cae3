using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Blows hurt less, but all health that is lost costs coins.</summary>
internal sealed class GoldForBloodCurse : BaseCurse
{
    private const string ReductionMod = "GoldForBlood";

    [Inject] internal DungeonInventory? _inventory;
    [Inject(DIConstants.Player)] internal AttributesModule? _attributes;
    [Inject(DIConstants.Player)] internal BonusesModule? _bonuses;

    private float _fullHealth;

    public float GoldPerHealthRatio { get; set; }

    public float DamageReduction { get; set; }

    public override void Activate()
    {
        _bonuses?.AddMod(ReductionMod, BonusType.DamageReduction, DamageReduction, adventureOnly: true);
        _fullHealth = _attributes?.Hits.MaxValue ?? 0;
        _attributes?.Hits.OnValueChanged += HandleHealth;
    }

    public override void Deactivate()
    {
        _attributes?.Hits.OnValueChanged -= HandleHealth;
        _bonuses?.RemoveMod(ReductionMod);
    }

    private void HandleHealth(Trait health, TraitValueChangeEventArgs change)
    {
        // health follows its maximum, which also sinks for a moment when a power-up gives way to its next level: that is no wound,
        // and neither are those that a continued run brings back
        var isWound = change.To < change.From && health.MaxValue == _fullHealth && _attributes!.Controller.IsPlaying;
        _fullHealth = health.MaxValue;
        if (isWound)
            _inventory?.GetCommonProduct(ProductID.Coins, (int)((change.From - change.To) * GoldPerHealthRatio));
    }
}
