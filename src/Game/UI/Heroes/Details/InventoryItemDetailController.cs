using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The window in which the player acts on one item: wears, upgrades, compares or uses it. In a run he only looks at it.</summary>
internal sealed class InventoryItemDetailController : BaseController
{
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal EquipService _equipService = null!;
    [Inject] internal GearAdviser _adviser = null!;
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal ItemService _itemService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal BoosterService _boosterService = null!;
    [Inject] internal DismantleItemCraftingSystem _dismantleSystem = null!;
    [Controller] internal InfoMessageController _infoMessageController = null!;
    [Controller] internal EquipItemComparatorController _comparatorController = null!;

    /// <summary>Null in a run.</summary>
    [Controller] internal ItemRespecOrDismantleController? _respecController;

    public ObservableProperty<bool> ShowEquipButton { get; } = new();

    public ObservableProperty<bool> ShowUnequipButton { get; } = new();

    public ObservableProperty<bool> ShowUpgradeButton { get; } = new();

    /// <summary>Whether the player has the materials of the next level; the price button checks the coins.</summary>
    public ObservableProperty<bool> ShowCanUpgrade { get; } = new();

    public ObservableProperty<PaymentData> UpgradePrice { get; } = new();

    public ObservableProperty<bool> ShowFuseButton { get; } = new();

    public ObservableProperty<bool> ShowConsumeButton { get; } = new();

    public ObservableProperty<bool> ShowRespecButton { get; } = new();

    /// <summary>Whether to show a second button to the fusing workbench; false for every item at present.</summary>
    public ObservableProperty<bool> ShowRarityInfoButton { get; } = new();

    /// <summary>The worn items that this one could replace.</summary>
    public ObservableProperty<List<EquipItem>> ItemsToComparation { get; } = new() { Value = [] };

    /// <summary>Of a worn piece: another one that can be upgraded now, to which the window can go on. Null for none.</summary>
    public ObservableProperty<EquipItem?> Next { get; } = new();

    /// <summary>What the player would take off to wear the item; null when he wears it already, or takes nothing off.</summary>
    public EquipItem? Replaced { get; private set; }

    public BaseItem? Item { get; private set; }

    /// <summary>What the item was made from, when it is not one that the player has.</summary>
    public ProductStack? Stack { get; private set; }

    /// <summary>The window offers nothing to do with the item.</summary>
    public bool ViewOnly { get; private set; }

    public Action EquipCommand => Equip;

    public Action UnequipCommand => Unequip;

    public Action UpgradeCommand => Upgrade;

    public Action NextCommand => () => SetItem(Next.Value!, viewOnly: false, stack: null);

    public Action FuseCommand => () => _windowManager.Open(MainMenuWindows.FuseItems);

    public Action RarityInfoCommand => FuseCommand;

    public Action ConsumeCommand => Consume;

    public Action RespecCommand => Respec;

    public Action<int> ShowCompareSlotCommand => Compare;

    /// <summary>Opens the window on top, in place of the item that it may be showing. Does nothing for null.</summary>
    public void Open(BaseItem? item, bool viewOnly, ProductStack? stack = null)
    {
        if (item is null)
            return;
        _windowManager.Close(MainMenuWindows.ItemsComparator);
        CloseWindow();
        SetItem(item, viewOnly, stack);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.ItemDetail);
    }

    /// <summary>Puts a piece on, or takes off what is worn, without opening the window.</summary>
    public void Wear(EquipItem item)
    {
        SetItem(item, viewOnly: false, stack: null);
        if (ShowEquipButton.Value)
            Equip();
        else if (ShowUnequipButton.Value)
            Unequip();
    }

    /// <summary>An item that the player does not have, one on offer for instance, is only ever shown.</summary>
    public void SetItem(BaseItem item, bool viewOnly, ProductStack? stack)
    {
        Item = item;
        Stack = stack;
        ViewOnly = viewOnly || _respecController is null || !IsOwned(item);
        ItemsToComparation.Value = item is EquipItem piece ? GetItemsToComparation(piece) : [];
        Replaced = _adviser.GetReplaced(item as EquipItem);
        UpdateActions();
    }

    private List<EquipItem> GetItemsToComparation(EquipItem item) => _equipService.GetEquipedItemsOnCompatibleSlots(item);

    private bool IsOwned(BaseItem item) => item switch
    {
        EquipItem piece => _equipService.IsEquiped(piece) || _inventoryService.Equipments.Value.Contains(piece),
        ConsumableItem consumable => _inventoryService.Consumables.Value.Contains(consumable),
        _ => true,
    };

    private void UpdateActions()
    {
        var piece = ViewOnly ? null : Item as EquipItem;
        ShowEquipButton.Value = piece is not null && !_equipService.IsEquiped(piece);
        ShowUnequipButton.Value = _equipService.IsEquiped(piece);
        ShowUpgradeButton.Value = piece is { CanUpgrade: true };
        ShowFuseButton.Value = piece is { CanIncreaseRarity: true, CanUpgrade: false };
        ShowConsumeButton.Value = !ViewOnly && Item is ConsumableItem;
        ShowRespecButton.Value = piece is { CanRespec: true } || _dismantleSystem.IsSupported(piece);
        Next.Value = ShowUnequipButton.Value ? GetWorn().NextAfter(piece, CanUpgrade) : null;
        if (piece is null)
            return;
        ShowCanUpgrade.Value = _itemService.UpgradeIsAvailable(piece) && _itemService.CanUpgrade(piece, ignoreCurrency: true);
        UpgradePrice.Value = new PaymentData(PaymentType.Product, _itemService.GetUpgradeCosts(piece).FirstOrDefault());
    }

    private void Equip()
    {
        if (Item is EquipItem item)
            _adviser.Wear(item);
        SaveSystem.Save();
        CloseWindow();
    }

    private void Unequip()
    {
        if (_equipService.CanUnequip(Item as EquipItem, out var slot))
            _inventoryService.Add(_equipService.Unequip(slot));
        SaveSystem.Save();
        CloseWindow();
    }

    private List<EquipItem> GetWorn() => [.. _equipService.Slots.OrderBy(place => place.Key).Select(place => place.Value).OfType<EquipItem>()];

    private bool CanUpgrade(EquipItem item) => _itemService.UpgradeIsAvailable(item) && _itemService.CanUpgrade(item, ignoreCurrency: false);

    private void Upgrade()
    {
        if (Item is not EquipItem item)
            return;
        if (CanUpgrade(item))
        {
            _itemService.GetUpgradeCosts(item).ForEach(cost => _productService.RemoveProduct(cost));
            _itemService.Upgrade(item);
            SaveSystem.Save();
            UpdateActions();
        }
        else if (!_itemService.UpgradeIsAvalableByLevelSystem(item))
            _infoMessageController.ShowMessage(Localization.Get("ui/increase_account_level"));
        else if (!_itemService.CanUpgrade(item, ignoreCurrency: false))
            _infoMessageController.ShowMessage(Localization.Get("ui/missing_resources"));
    }

    /// <summary>Activating a booster saves, so the item is removed first. Each kind of potion is a group of its own: a second one replaces the first.</summary>
    private void Consume()
    {
        if (Item is ConsumableItem { Data: var potion } && _boosterService.GetData(potion.BoosterID) is not null
            && _productService.TryPay(new ProductStack(potion.ID, 1)))
        {
            _boosterService.DeactivateAllBoostersInGroup(potion.BoosterID);
            _boosterService.ActivateBooster(potion.BoosterID, potion.BoosterRank, group: potion.BoosterID);
            if (_boosterService.GetBooster(potion.BoosterID) is { } booster)
                _infoMessageController.ShowMessage(BonusText.Fill("ui/works_until", TextFormat.TimeOfDay(booster.Expire), "time"));
        }

        CloseWindow();
    }

    private void Compare(int slot)
    {
        if (Item is not EquipItem item || ItemsToComparation.Value.ElementAtOrDefault(slot) is not { } worn)
            return;
        _comparatorController.SetItems([item, worn]);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.ItemsComparator);
    }

    private void Respec()
    {
        if (Item is not EquipItem item)
            return;
        _respecController?.SetItem(item);
        _windowManager.Open(MainMenuWindows.ItemRespec);
    }
}
