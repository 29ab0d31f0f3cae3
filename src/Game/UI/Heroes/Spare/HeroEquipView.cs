/*
 * Shows four pieces of the hero's gear as thumbnails. Each showing asks the controller for a
 * refresh, and the controller answers with one event per slot, which UpdateSlot hands to the
 * matching thumbnail. Gear changed while the view is open appears at the next refresh.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Weapons, armour and helmet; boots and jewellery are not shown.</summary>
internal sealed class HeroEquipView : BaseView
{
    internal required ItemThumbnailController _meleeWeapon, _rangedWeapon, _armor, _helmet;

    [Controller(localTransform: true)] internal HeroEquipController _controller = null!;

    protected override void Initialize() => Listen(UpdateSlot, h => _controller.OnEquipSlotChanged += h, h => _controller.OnEquipSlotChanged -= h);

    protected override void Showing() => _controller.RefreshCommand();

    private void UpdateSlot(EquipLayer layer, EquipItem? item) => ThumbnailOf(layer)?.SetData(item);

    /// <summary>
    /// A layer without a thumbnail gives null, and UpdateSlot then skips it.
    /// </summary>
    private ItemThumbnailController? ThumbnailOf(EquipLayer layer) => layer switch
    {
        EquipLayer.MeleeWeapon => _meleeWeapon,
        EquipLayer.RangedWeapon => _rangedWeapon,
        EquipLayer.Armor => _armor,
        EquipLayer.Helmet => _helmet,
        _ => null,
    };
}
