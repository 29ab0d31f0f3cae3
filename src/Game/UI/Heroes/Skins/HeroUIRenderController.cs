using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>What a hero's figure in a menu wears and holds.</summary>
internal sealed class HeroUIRenderController : BaseController
{
    public ObservableProperty<HeroSkinData?> HeroSkin { get; } = new();
    public ObservableProperty<EquipItem?> MeleeWeapon { get; } = new();
    public ObservableProperty<EquipItem?> RangedWeapon { get; } = new();

    public void SetSkin(HeroSkinData? skin) => HeroSkin.Value = skin;

    /// <summary>Only weapons are seen; null empties the hand.</summary>
    public void SetItem(EquipLayer layer, EquipItem? item)
    {
        if (layer == EquipLayer.MeleeWeapon)
            MeleeWeapon.Value = item;
        else if (layer == EquipLayer.RangedWeapon)
            RangedWeapon.Value = item;
    }
}
