using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>The account's perks, bought and raised with what runs bring home.</summary>
internal sealed class PlayerPerksService
{
    /// <summary>So many levels before it can be learnt a perk is spoken of.</summary>
    private const int Foresight = 2;

    private readonly ProductService _productService;
    private readonly LevelSystem _levelSystem;

    public PlayerPerksService(List<Perk> perks, ProductService productService, LevelSystem levelSystem)
    {
        (Perks, _productService, _levelSystem) = (perks, productService, levelSystem);
        productService.OnProductCountChanged += _ => OnChanged?.Invoke();
        levelSystem.OnLevelUp += (_, _) =>
        {
            RefreshLocks();
            OnChanged?.Invoke();
        };
        RefreshLocks();
    }

    /// <summary>A lock, a level or what the player can pay may have changed.</summary>
    public event Action? OnChanged;

    public event Action<Perk>? OnPerkBoughtUpgraded;

    /// <summary>In the order in which they are shown.</summary>
    public List<Perk> Perks { get; }

    /// <summary>Rows name the level as players count it, from 1. At the highest rank the last row decides.</summary>
    public static bool PerkIsLocked(Perk perk, int accountLevel) => accountLevel < perk.GetNextLevelData().RequiredLevel - 1;

    /// <summary>The perks that can be learnt from that account level on, which is counted from 0; most levels open none.</summary>
    public List<Perk> OpeningAt(int accountLevel) => Perks.FindAll(perk => perk.GetLevelData(0).RequiredLevel - 1 == accountLevel);

    /// <summary>False for a perk that the player can do nothing about for a good while.</summary>
    public bool IsInSight(Perk perk) => perk.GetLevelData(0).RequiredLevel - 1 <= _levelSystem.CurrentLevel + Foresight || perk.CurrentLevel.Value >= 0;

    public Perk? GetPerkByID(int id) => Perks.Find(perk => perk.ID == id);

    public bool UpgradeIsAvailable(Perk perk) => !PerkIsLocked(perk, _levelSystem.CurrentLevel) && perk.CurrentLevel.Value < perk.MaxLevel;

    public List<ProductStack> GetUpgradeCosts(Perk? perk) =>
        perk?.GetNextLevelData() is { PriceProduct: { } product } row ? [new ProductStack(product.ID, row.PriceProductCount)] : [];

    /// <summary>Whether any rank that the player has not bought yet costs it.</summary>
    public bool Takes(int productID) => Perks.Exists(perk => Enumerable.Range(perk.CurrentLevel.Value + 1, perk.MaxLevel - perk.CurrentLevel.Value)
        .Any(rank => perk.GetLevelData(rank).PriceProduct?.ID == productID));

    public bool CanUpgrade(Perk? perk) => _productService.CanPay(GetUpgradeCosts(perk));

    public bool IsAnyUpgrade() => Perks.Exists(CanBuy);

    /// <summary>Another perk of which a rank can be bought: the next one on the perks' page, where the first follows the last. Null for none.</summary>
    public Perk? GetNextUpgrade(Perk? after) => Perks.OrderBy(static perk => perk.Category).ToList().NextAfter(after, CanBuy);

    public bool IsAnyPerkUpgraded() => Perks.Exists(perk => perk.CurrentLevel.Value >= 0);

    /// <summary>Pays, but checks neither lock nor price.</summary>
    public void UpgradePerk(Perk perk)
    {
        if (perk.CurrentLevel.Value >= perk.MaxLevel)
            return;
        foreach (var cost in GetUpgradeCosts(perk))
            _productService.RemoveProduct(cost);
        perk.CurrentLevel.Value++;
        OnPerkBoughtUpgraded?.Invoke(perk);
        OnChanged?.Invoke();
    }

    public Dictionary<int, int> GetPlayerPerkLevels() => Perks.ToDictionary(perk => perk.ID, perk => perk.CurrentLevel.Value);

    public float GetBonusValue(BonusType type) => Perks.Sum(perk => perk.GetBonusValue(type));

    private bool CanBuy(Perk perk) => UpgradeIsAvailable(perk) && CanUpgrade(perk);

    private void RefreshLocks()
    {
        foreach (var perk in Perks)
            perk.Locked.Value = PerkIsLocked(perk, _levelSystem.CurrentLevel);
    }
}
