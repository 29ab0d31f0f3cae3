using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One place on the hero: the item worn there, or the icon of what belongs there.</summary>
internal sealed class EquipSlotController : BaseController
{
    internal required SpriteStorage _itemTypeIcons;

    public required ItemType Type { get; init; }

    public required EquipLayer Layer { get; init; }

    public ObservableProperty<Sprite?> ItemTypeIcon { get; } = new();

    public ObservableProperty<EquipItem?> Item { get; } = new();

    public void SetItem(EquipItem? item) => Item.Value = item;

    protected override void Initialize() => ItemTypeIcon.Value = _itemTypeIcons.Get((int)Type);
}
