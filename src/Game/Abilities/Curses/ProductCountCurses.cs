using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Brings more of a product, and the more of it the hero holds the worse for him.</summary>
internal abstract class BaseProductCountBasedCurse : BaseCurse
{
    [Inject] internal DungeonInventory? _inventory;
    [Inject(DIConstants.Player)] internal BonusesModule? _bonuses;

    protected abstract int Product { get; }

    public override void Activate()
    {
        if (_inventory is null)
            return;
        _inventory.OnChanged += HandleChanged;
        HandleProductCount(_inventory.CommonProductCount(Product));
    }

    public override void Deactivate() => _inventory?.OnChanged -= HandleChanged;

    protected abstract void HandleProductCount(int count);

    protected void Add(string id, BonusType bonus, float value) => _bonuses?.AddMod(id, bonus, value, adventureOnly: true);

    protected static int Steps(int count, int step) => step == 0 ? 0 : count / step;

    private void HandleChanged(int product, int count)
    {
        if (product == Product)
            HandleProductCount(count);
    }
}

internal sealed class LoansCurse : BaseProductCountBasedCurse
{
    private const string DamageMod = "LoansCurse_Damage", DropMod = "LoansCurse_CoinDropValue";

    public float CoinDropValue { get; set; }

    /// <summary>For every so many coins.</summary>
    public float DamagePerCoinsCount { get; set; }

    public int CoinsCount { get; set; }

    protected override int Product => ProductID.Coins;

    public override void Activate()
    {
        base.Activate();
        Add(DropMod, BonusType.CoinDropValue, CoinDropValue);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        _bonuses?.RemoveMod(DamageMod);
        _bonuses?.RemoveMod(DropMod);
    }

    protected override void HandleProductCount(int count) => Add(DamageMod, BonusType.DamagePercent, DamagePerCoinsCount * Steps(count, CoinsCount));
}

internal sealed class SkullCurse : BaseProductCountBasedCurse
{
    private const string ReductionMod = "SkullCurse_DamageReduction", DropMod = "SkullCurse_SkullDropValue";

    public float SkullDropValue { get; set; }

    /// <summary>For every so many skulls.</summary>
    public float DamageReductionPerSkullsCount { get; set; }

    public int SkullsCount { get; set; }

    protected override int Product => ProductID.Skull;

    public override void Activate()
    {
        base.Activate();
        Add(DropMod, BonusType.SkullDropValue, SkullDropValue);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        _bonuses?.RemoveMod(ReductionMod);
        _bonuses?.RemoveMod(DropMod);
    }

    protected override void HandleProductCount(int count) =>
        Add(ReductionMod, BonusType.DamageReduction, DamageReductionPerSkullsCount * Steps(count, SkullsCount));
}
