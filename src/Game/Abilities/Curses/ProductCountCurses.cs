using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Brings more of a product, and the more of it the hero holds the worse for him.</summary>
/// <param name="product">Coins or skulls.</param>
/// <param name="gift">The bonus that brings more of it.</param>
/// <param name="burden">The bonus that gets worse.</param>
/// <param name="burdenName">The suffix of the burden's modifier name.</param>
internal abstract class BaseProductCountBasedCurse(int product, BonusType gift, BonusType burden, string burdenName) : BaseCurse
{
    [Inject] internal DungeonInventory? _inventory;
    [Inject(DIConstants.Player)] internal BonusesModule? _bonuses;

    protected abstract float Gift { get; }

    /// <summary>The burden grows by Value for every full Step of the product.</summary>
    protected abstract (float Value, int Step) Burden { get; }

    public override void Activate()
    {
        if (_inventory is { } bag)
        {
            bag.OnChanged += HandleChanged;
            HandleChanged(product, bag.CommonProductCount(product));
        }

        Add(gift, Gift);
    }

    public override void Deactivate()
    {
        _inventory?.OnChanged -= HandleChanged;
        _bonuses?.RemoveMod(Name(burden));
        _bonuses?.RemoveMod(Name(gift));
    }

    private void HandleChanged(int changed, int count)
    {
        var (value, step) = Burden;
        if (changed == product)
            Add(burden, step == 0 ? 0 : value * (count / step));
    }

    private void Add(BonusType bonus, float value) => _bonuses?.AddMod(Name(bonus), bonus, value, adventureOnly: true);

    private string Name(BonusType bonus) => $"{GetType().Name}_{(bonus == burden ? burdenName : bonus.ToString())}";
}

internal sealed class LoansCurse() : BaseProductCountBasedCurse(ProductID.Coins, BonusType.CoinDropValue, BonusType.DamagePercent, "Damage")
{
    public float CoinDropValue { get; set; }

    public float DamagePerCoinsCount { get; set; }

    /// <summary>The step, in coins.</summary>
    public int CoinsCount { get; set; }

    protected override float Gift => CoinDropValue;

    protected override (float Value, int Step) Burden => (DamagePerCoinsCount, CoinsCount);
}

internal sealed class SkullCurse() : BaseProductCountBasedCurse(ProductID.Skull, BonusType.SkullDropValue, BonusType.DamageReduction, "DamageReduction")
{
    public float SkullDropValue { get; set; }

    public float DamageReductionPerSkullsCount { get; set; }

    /// <summary>The step, in skulls.</summary>
    public int SkullsCount { get; set; }

    protected override float Gift => SkullDropValue;

    protected override (float Value, int Step) Burden => (DamageReductionPerSkullsCount, SkullsCount);
}
