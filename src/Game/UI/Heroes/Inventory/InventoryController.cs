using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The bag. Its lists are the service's own, so every change reaches the screen.</summary>
internal sealed class InventoryController : BaseController
{
    [Inject] internal InventoryService _inventoryService = null!;

    public ObservableProperty<List<EquipItem>> Equipment => _inventoryService.Equipments;

    public ObservableProperty<List<MaterialItem>> Materials => _inventoryService.Materials;

    public ObservableProperty<List<MaterialItem>> HeroMaterials => _inventoryService.HeroMaterials;

    public ObservableProperty<List<ConsumableItem>> Consumables => _inventoryService.Consumables;

    public ObservableProperty<EquipmentSortTypes> EquipmentSortType => _inventoryService.EquipmentSortType;

    public Action OnSortEquipmentCommand => _inventoryService.ChangeEquipmentSorting;
}
