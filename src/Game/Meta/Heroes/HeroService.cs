using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// The player's heroes. A hero is a product: a count of 0 means locked, 1 is level 0, and each further unit is a level more; skins are products too. Callers
/// pay before they unlock or upgrade: nothing here does.
/// </summary>
internal sealed class HeroService
{
    private readonly Dictionary<int, HeroData> _heroesData;
    private readonly ProductService _productService;
    private readonly LevelSystem _account;

    public HeroService(
        Dictionary<int, HeroData> heroesData,
        int selectedHeroID,
        Dictionary<int, int> selectedSkins,
        ProductService productService,
        UserProfileService userProfileService)
    {
        (_heroesData, SelectedSkins, _productService, _account) = (heroesData, selectedSkins, productService, userProfileService.LevelSystem);
        MaxHeroLevel.Value = _account.CurrentLevel;
        _account.OnLevelUp += (level, _) => MaxHeroLevel.Value = level;

        Heroes.Value = [.. heroesData.Values.Select(CreateHero)];
        SelectHero(heroesData.ContainsKey(selectedHeroID) ? selectedHeroID : heroesData.Keys.First());
        productService.OnProductCountChanged += Follow;
        RefreshWaiting();
    }

    public event Action<Hero>? OnHeroUnlocked;

    public event Action<Hero>? OnHeroUpgraded;

    /// <summary>Raised again for a skin that is given twice.</summary>
    public event Action<HeroSkin>? OnHeroSkinUnlocked;

    public int SelectedHeroID { get; private set; }

    /// <summary>Also notifies when any hero changes its skin.</summary>
    public ObservableProperty<Hero?> SelectedHero { get; } = new();

    public ObservableProperty<List<Hero>> Heroes { get; } = new();

    /// <summary>The highest level that a hero may reach, which follows the account's.</summary>
    public ObservableProperty<int> MaxHeroLevel { get; } = new();

    public ObservableProperty<bool> CanUpgradeSelectedHero { get; } = new();

    /// <summary>The player has all the cards of a hero whom he has not unlocked yet.</summary>
    public ObservableProperty<bool> IsHeroWaiting { get; } = new();

    /// <summary>The first of those.</summary>
    public Hero? WaitingHero => Heroes.Value.Find(hero => IsHeroLocked(hero.HeroID) && CanUnlock(hero.HeroID));

    /// <summary>The index of the skin that each hero wears; shared with the save.</summary>
    public Dictionary<int, int> SelectedSkins { get; }

    public HeroData? GetHeroData(int heroID) => _heroesData.GetValueOrDefault(heroID);

    public Hero? GetHero(int heroID) => Heroes.Value.Find(hero => hero.HeroID == heroID);

    public int GetHeroLevel(int heroID) => Math.Max(_productService.GetProductCount(_heroesData[heroID].HeroProductID) - 1, 0);

    public bool IsHeroLocked(int heroID) => GetHeroData(heroID) is { } data && !IsOwned(data.HeroProductID);

    public bool IsHeroOnMaxLevel(int heroID) => GetHeroLevel(heroID) >= _account.MaxLevel;

    public bool UpgradeIsAvailable(int heroID) => !IsHeroLocked(heroID) && GetHeroLevel(heroID) < MaxHeroLevel.Value;

    /// <summary>The next level's price, or gems where no price is known. The stacks may be the design data's own.</summary>
    public List<ProductStack> GetUpgradeCosts(int heroID) =>
        _heroesData[heroID].LevelsPrice.TryGetValue(GetHeroLevel(heroID) + 1, out var price)
            ? [.. new[] { price.Price, price.Material }.Where(cost => cost.ProductID >= 0)]
            : [new ProductStack(ProductID.Gems, 250)];

    public bool CanUpgrade(int heroID, bool ignoreCurrency) => _productService.CanPay(GetUpgradeCosts(heroID), ignoreCurrency);

    /// <summary>The material for this hero's next level is there, but would then be missing for that of another, who could have it now.</summary>
    public bool TakesFromOthers(int heroID)
    {
        return CanUpgrade(heroID, ignoreCurrency: true) && GetUpgradeCosts(heroID).Skip(1).Any(cost => Heroes.Value.Exists(other => Misses(other, cost)));

        bool Misses(Hero other, ProductStack cost) => other.HeroID != heroID && UpgradeIsAvailable(other.HeroID) && GetUpgradeCosts(other.HeroID).Exists(
            needed => needed.ProductID == cost.ProductID && needed.Count > _productService.GetProductCount(cost.ProductID) - cost.Count);
    }

    public bool UnlockIsAvailable(int heroID) => IsHeroLocked(heroID);

    public List<ProductStack> GetUnlockCosts(int heroID) => [new(_heroesData[heroID].UnlockHeroProductID, _heroesData[heroID].UnlockHeroProductCount)];

    public bool CanUnlock(int heroID) => _productService.CanPay(GetUnlockCosts(heroID));

    public bool IsHeroSkinLocked(int heroID, int skinID) =>
        GetHeroData(heroID)?.Skins is { } skins && skinID < skins.Count && !IsOwned(skins[skinID].ProductID);

    public bool UnlockSkinIsAvailable(int heroID, int skinID) => IsHeroSkinLocked(heroID, skinID);

    public List<ProductStack> GetUnlockSkinCosts(int heroID, int skinID)
    {
        var skin = _heroesData[heroID].Skins[skinID];
        return [new ProductStack(skin.UnlockProductID, skin.UnlockProductCount)];
    }

    public bool CanUnlockSkin(int heroID, int skinID) => _productService.CanPay(GetUnlockSkinCosts(heroID, skinID));

    public bool AnyHeroSkinUnlockAvailable(int heroID, bool computePrice) =>
        GetHeroData(heroID) is { } data
        && Enumerable.Range(0, data.Skins.Count).Any(skinID => IsHeroSkinLocked(heroID, skinID) && (!computePrice || CanUnlockSkin(heroID, skinID)));

    /// <summary>The same stacks; cards that bring a new hero come first, and golden.</summary>
    /// <param name="areOwned">The player has been given them already.</param>
    public List<ProductStack> ShowHeroesFirst(List<ProductStack> stacks, bool areOwned)
    {
        var calls = stacks.FindAll(BringHero);
        return [.. calls.Select(cards => new ProductStack(cards.ProductID, cards.Count, ItemRarity.Legendary)), .. stacks.Except(calls)];

        bool BringHero(ProductStack cards) => Heroes.Value.Exists(hero =>
            IsHeroLocked(hero.HeroID)
            && hero.HeroData.UnlockHeroProductID == cards.ProductID
            && _productService.GetProductCount(cards.ProductID) + (areOwned ? 0 : cards.Count) >= hero.HeroData.UnlockHeroProductCount);
    }

    public void SelectHero(int heroID)
    {
        SelectedHeroID = heroID;
        SelectedHero.Value = GetHero(heroID);
        RefreshCanUpgrade();
        if (SelectedSkins.TryGetValue(heroID, out var skinID))
            SelectHeroSkin(heroID, skinID);
    }

    public void SelectHeroSkin(int heroID, int skinID)
    {
        SelectedSkins[heroID] = skinID;
        if (GetHero(heroID) is not { } hero || skinID >= hero.Skins.Count)
            return;
        hero.SetSkin(skinID);
        SelectedHero.NotifyChange();
    }

    public void Upgrade(int heroID)
    {
        _productService.AddProduct(_heroesData[heroID].HeroProductID, 1);
        if (GetHero(heroID) is not { } hero)
            return;
        hero.Level.Value = GetHeroLevel(heroID);
        OnHeroUpgraded?.Invoke(hero);
    }

    public void Unlock(int heroID) => _productService.AddProduct(_heroesData[heroID].HeroProductID, 1);

    public void UnlockSkin(int heroID, int skinID) => _productService.AddProduct(_heroesData[heroID].Skins[skinID].ProductID, 1);

    private bool IsOwned(int productID) => _productService.GetProductCount(productID) != 0;

    private Hero CreateHero(HeroData data)
    {
        var hero = new Hero(data, GetHeroLevel(data.ID));
        hero.Locked.Value = IsHeroLocked(data.ID);
        for (var i = 0; i < hero.Skins.Count; i++)
            hero.Skins[i].Locked.Value = IsHeroSkinLocked(data.ID, i);
        if (SelectedSkins.TryGetValue(data.ID, out var worn) && worn < hero.Skins.Count)
            hero.SetSkin(worn);
        return hero;
    }

    private void Follow(ProductCountChangeArgs change)
    {
        // gifts and codes may bring products that this version does not know
        if (_productService.GetProductData(change.ProductID) is not { } product)
            return;

        RefreshWaiting();
        if (product.ProductType == ProductType.Hero && change.From == 0)
        {
            if (Heroes.Value.Find(hero => hero.HeroData.HeroProductID == product.ID) is { } hero)
                HandleUnlock(hero);
        }
        else if (product.ProductType == ProductType.HeroSkin)
        {
            foreach (var hero in Heroes.Value)
                if (hero.Skins.FindIndex(skin => skin.SkinData.ProductID == product.ID) is >= 0 and var skinID)
                    RefreshSkin(hero, skinID);
        }
        else
            RefreshCanUpgrade();
    }

    /// <summary>Raises the unlock event for skins that were owned before their hero.</summary>
    private void HandleUnlock(Hero hero)
    {
        hero.Locked.Value = IsHeroLocked(hero.HeroID);
        if (!hero.Locked.Value)
            OnHeroUnlocked?.Invoke(hero);
        for (var i = 0; i < hero.Skins.Count; i++)
            RefreshSkin(hero, i);
    }

    private void RefreshSkin(Hero hero, int skinID)
    {
        var skin = hero.Skins[skinID];
        skin.Locked.Value = IsHeroSkinLocked(hero.HeroID, skinID);
        if (!skin.Locked.Value)
            OnHeroSkinUnlocked?.Invoke(skin);
    }

    private void RefreshWaiting() => IsHeroWaiting.Value = WaitingHero is not null;

    private void RefreshCanUpgrade() => CanUpgradeSelectedHero.Value = UpgradeIsAvailable(SelectedHeroID) && CanUpgrade(SelectedHeroID, ignoreCurrency: false);
}
