/*
 * Publishes the bonuses of the skin it is given, and leaves the following of the skin's lock to
 * the base class.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>The two bonuses of a skin; either may be null.</summary>
internal sealed class HeroSkinInfoController : BaseHeroSkinController
{
    public ObservableProperty<HeroBonusData?> PrimaryBonus { get; } = new();
    public ObservableProperty<HeroBonusData?> SecondaryBonus { get; } = new();

    public void SetData(HeroSkin? skin)
    {
        Follow(skin);
        // A null skin leaves the bonuses of the last one in place.
        if (skin is not null)
            (PrimaryBonus.Value, SecondaryBonus.Value) = (skin.SkinData.PrimaryBonus, skin.SkinData.SecondaryBonus);
    }
}
