using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>What the hero wears, slot by slot.</summary>
internal sealed class EquipInventoryController : BaseController
{
    /// <summary>So many times its price the player should have, before he is advised to upgrade a piece: there are better ones to come.</summary>
    private const int Reserve = 10;

    [Inject] internal EquipService _equipService = null!;
    [Inject] internal ItemService _itemService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal GearAdviser _adviser = null!;
    [Controller] internal InventoryController _bag = null!;

    /// <summary>Passes a slot and what it holds now; null for nothing.</summary>
    public event Action<EquipLayer, EquipItem?>? OnSlotChanged;

    /// <summary>Where an upgrade is worth its price; none before the hero wears the best that he has.</summary>
    public ObservableProperty<EquipLayer> Advised { get; } = new();

    /// <summary>Raises <see cref="OnSlotChanged"/> for every slot again.</summary>
    public Action RefreshCommand => Refresh;

    protected override void Initialize()
    {
        Listen(Tell, h => _equipService.OnSlotChanged += h, h => _equipService.OnSlotChanged -= h);
        Listen(Advise, h => _adviser.OnChanged += h, h => _adviser.OnChanged -= h);
        Listen((ProductCountChangeArgs _) => Advise(), h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
        Listen(_bag.HoldsBetter, _ => Advise());
        Advise();
    }

    private void Refresh()
    {
        foreach (var (layer, item) in _equipService.Slots)
            Tell(layer, item);
    }

    private void Advise() => Advised.Value = _bag.HoldsBetter.Value ? EquipLayer.None : FindGrowing();

    /// <summary>The piece that has grown least gains most by the next level, and costs least. What is less rare than most is soon replaced.</summary>
    private EquipLayer FindGrowing()
    {
        var rarity = (ItemRarity)Math.Clamp((int)_adviser.GetUsualRarity(), (int)ItemRarity.Rare, (int)ItemRarity.Epic);
        return _equipService.Slots
            .Where(place => place.Value is { } item && item.Rarity >= rarity && IsCheap(item))
            .OrderBy(place => place.Value!.Level).ThenBy(place => place.Key)
            .Select(place => place.Key).FirstOrDefault();
    }

    private bool IsCheap(EquipItem item) => _itemService.UpgradeIsAvailable(item) && _itemService.CanUpgrade(item, ignoreCurrency: false)
        && _itemService.GetUpgradeCosts(item).TrueForAll(
            cost => cost.ProductID != ProductID.Coins || Reserve * cost.Count <= _productService.GetProductCount(ProductID.Coins));

    private void Tell(EquipLayer layer, EquipItem? item) => OnSlotChanged?.Invoke(layer, item);
}
