using Quendal.Data;

namespace Quendal.UI;

/// <summary>A skin as a figure.</summary>
internal sealed class HeroSkinController : BaseHeroSkinController
{
    public void SetSkin(HeroSkin? skin) => Follow(skin);
}
