using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The bag. Its lists are the service's own, so every change reaches the screen. What the hero should put on bears an arrow.</summary>
internal sealed class InventoryController : BaseController
{
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal EquipService _equipService = null!;
    [Inject] internal ItemService _itemService = null!;
    [Inject] internal GearAdviser _adviser = null!;
    [Inject] internal TutorialService? _tutorialService;

    public ObservableProperty<List<EquipItem>> Equipment => _inventoryService.Equipments;

    /// <summary>The equipment to be seen: all of it, or what fits a slot that the player has asked for. Pieces that are quite alike share a tile.</summary>
    public ObservableProperty<List<EquipItem>> Shown { get; } = new() { Value = [] };

    public ObservableProperty<ItemType?> Kind { get; } = new();

    /// <summary>The bag holds something better than what the hero wears. A new player first learns how one piece is put on.</summary>
    public ObservableProperty<bool> HoldsBetter { get; } = new();

    public ObservableProperty<List<MaterialItem>> Materials => _inventoryService.Materials;

    public ObservableProperty<List<MaterialItem>> HeroMaterials => _inventoryService.HeroMaterials;

    public ObservableProperty<List<ConsumableItem>> Consumables => _inventoryService.Consumables;

    public ObservableProperty<EquipmentSortTypes> EquipmentSortType => _inventoryService.EquipmentSortType;

    public Action WearBestCommand => WearBest;

    public Action OnSortEquipmentCommand => _inventoryService.ChangeEquipmentSorting;

    /// <summary>The same kind once more leads back to the whole bag, and so does putting something on.</summary>
    public void ToggleKind(ItemType kind) => Kind.Value = Kind.Value == kind ? null : kind;

    public void ShowAll() => Kind.Value = null;

    /// <summary>How many pieces the tile of this one stands for.</summary>
    public int CountAlike(EquipItem item) => Equipment.Value.Count(other => Likeness(other) == Likeness(item));

    protected override void Initialize()
    {
        Listen(Equipment, _ => MarkImprovements());
        Listen(Equipment, _ => Choose());
        Listen(Kind, _ => Choose());
        Listen((EquipLayer _, EquipItem? _) => ShowAll(), h => _equipService.OnSlotChanged += h, h => _equipService.OnSlotChanged -= h);
        Listen(MarkImprovements, h => _adviser.OnChanged += h, h => _adviser.OnChanged -= h);
        Listen((EquipItem _) => Choose(), h => _itemService.OnItemUpgraded += h, h => _itemService.OnItemUpgraded -= h);
        Listen((EquipItem _) => MarkImprovements(), h => _itemService.OnItemUpgraded += h, h => _itemService.OnItemUpgraded -= h);
        MarkImprovements();
        Choose();
    }

    /// <summary>Of two pieces of one level, one may be a gift and the other hold materials that the player can take back.</summary>
    private static (int, ItemRarity, int, int) Likeness(EquipItem item) => (item.ID, item.Rarity, item.Level, item.Given);

    private void Choose() => Shown.SetValueLaudly(
        [.. Equipment.Value.Where(item => Kind.Value is not { } kind || item.Data.ItemType == kind).DistinctBy(Likeness)]);

    private void MarkImprovements()
    {
        var next = _adviser.FindNext().ToHashSet();
        foreach (var item in Equipment.Value.Concat(_equipService.Slots.Values.OfType<EquipItem>()))
            item.Badge.Value = next.Contains(item) ? ShowState.Upgrade : ShowState.None;
        HoldsBetter.Value = next.Count > 0 && _tutorialService?.Tutorial.EquipTutorialPart.IsDone() != false;
    }

    private void WearBest()
    {
        _adviser.WearBest();
        SaveSystem.Save();
    }
}
