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

    public float GoldPerHealthRatio { get; set; }

    public float DamageReduction { get; set; }

    public override void Activate()
    {
        _bonuses?.AddMod(ReductionMod, BonusType.DamageReduction, DamageReduction, adventureOnly: true);
        _attributes?.Hits.OnValueChanged += HandleHealth;
    }

    public override void Deactivate()
    {
        _attributes?.Hits.OnValueChanged -= HandleHealth;
        _bonuses?.RemoveMod(ReductionMod);
    }

    private void HandleHealth(Trait health, TraitValueChangeEventArgs change)
    {
        if (change.To < change.From)
            _inventory?.GetCommonProduct(ProductID.Coins, (int)((change.From - change.To) * GoldPerHealthRatio));
    }
}
