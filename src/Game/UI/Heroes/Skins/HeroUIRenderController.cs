using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>What a hero's figure in a menu wears and holds.</summary>
internal sealed class HeroUIRenderController : BaseController
{
    /// <summary>Shows him in his own clothes, whatever the player's heroes wear.</summary>
    internal bool _isAsHeCame;

    public ObservableProperty<HeroSkinData?> HeroSkin { get; } = new();
    public ObservableProperty<EquipItem?> MeleeWeapon { get; } = new();
    public ObservableProperty<EquipItem?> RangedWeapon { get; } = new();

    /// <summary>What he wears besides weapons.</summary>
    public ObservableProperty<Outfit> Outfit { get; } = new() { Value = Characters.Outfit.None };

    public void SetSkin(HeroSkinData? skin) => HeroSkin.Value = skin;

    /// <summary>For weapons only; null empties the hand.</summary>
    public void SetItem(EquipLayer layer, EquipItem? item)
    {
        if (layer == EquipLayer.MeleeWeapon)
            MeleeWeapon.Value = item;
        else if (layer == EquipLayer.RangedWeapon)
            RangedWeapon.Value = item;
    }
}
