using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The window in which a hero is levelled up and learns his talents.</summary>
internal sealed class HeroDetailController : BaseController
{
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal ProductService _productService = null!;
    [Controller] internal InfoMessageController _infoMessage = null!;

    public event Action? OnUpgraded;

    public ObservableProperty<Hero?> Hero { get; } = new();

    /// <summary>What the next level needs beside its price: one material, or none.</summary>
    public ObservableProperty<List<UpgradeMaterialData>> Materials { get; } = new() { Value = [] };

    /// <summary>With this level the materials for another hero's would be gone.</summary>
    public ObservableProperty<bool> OthersNeedThem { get; } = new();

    /// <summary>Whether the player has everything but the coins.</summary>
    public ObservableProperty<bool> ShowCanUpgrade { get; } = new();

    public ObservableProperty<ProductStack?> UpgradePrice { get; } = new();
    public ObservableProperty<bool> UpgradeIsAvailable { get; } = new();

    /// <summary>The account's next level, counted from 0: a hero who has caught up with the account waits for it.</summary>
    public ObservableProperty<int> RequiredLevel { get; } = new();

    public ObservableProperty<bool> ShowRequiredLevel { get; } = new();
    public ObservableProperty<TalentTreeData?> TalentTree { get; } = new();

    /// <summary>False at the highest level.</summary>
    public ObservableProperty<bool> ShowLevelUpSection { get; } = new();

    public Action UpgradeCommand => Upgrade;

    public void SetHero(Hero? hero)
    {
        Hero.Value = hero;
        Refresh();
    }

    protected override void Initialize() => Listen(_heroService.MaxHeroLevel, _ => Refresh());

    private void Refresh()
    {
        if (Hero.Value is not { HeroID: var id } hero)
            return;
        TalentTree.Value = hero.HeroData.TalentTree;
        UpgradeIsAvailable.Value = _heroService.UpgradeIsAvailable(id);
        ShowCanUpgrade.Value = UpgradeIsAvailable.Value && _heroService.CanUpgrade(id, ignoreCurrency: true);
        RequiredLevel.Value = _heroService.MaxHeroLevel.Value + 1;
        ShowRequiredLevel.Value = !UpgradeIsAvailable.Value;
        ShowLevelUpSection.Value = !_heroService.IsHeroOnMaxLevel(id);
        OthersNeedThem.Value = UpgradeIsAvailable.Value && _heroService.TakesFromOthers(id);
        UpdateCosts(UpgradeIsAvailable.Value ? _heroService.GetUpgradeCosts(id) : []);
    }

    /// <summary>The first cost is the price; with no costs the last price stays.</summary>
    private void UpdateCosts(List<ProductStack> costs)
    {
        if (costs.Count > 0)
            UpgradePrice.Value = costs[0];
        Materials.Value.Clear();
        Materials.Value.AddRange(costs.Skip(1).Where(cost => cost.Count > 0).Select(_inventoryService.GetUpgradeMaterial).OfType<UpgradeMaterialData>());
        Materials.NotifyChange();
    }

    private void Upgrade()
    {
        if (Hero.Value is not { HeroID: var id })
            return;
        if (!_heroService.CanUpgrade(id, ignoreCurrency: false))
        {
            _infoMessage.ShowMessage(Localization.Get("ui/missing_resources"));
            return;
        }
        if (!_heroService.UpgradeIsAvailable(id) || !_productService.TryPay(_heroService.GetUpgradeCosts(id)))
            return;
        _heroService.Upgrade(id);
        SaveSystem.Save();
        Refresh();
        OnUpgraded?.Invoke();
    }
}
