/*
 * Feeds a skin's portrait, lock and badge to a list item, and opens the detail window for that
 * skin on request.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A skin as a small face.</summary>
internal sealed class HeroSkinListItemController : BaseHeroSkinController
{
    internal required SpriteStorage _portraits;
    internal HeroSkinBadgeController? _skinBadgeController;

    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal HeroSkinDetailController _heroSkinDetailController = null!;

    public ObservableProperty<Sprite?> Portrait { get; } = new();

    public void SetSkin(HeroSkin skin)
    {
        // From here on Skin and Locked follow this skin, and the one before is let go.
        Follow(skin);
        Portrait.Value = _portraits.Get(skin.SkinData.PortraitID);
        _skinBadgeController?.SetHeroSkin(skin);
    }

    public void OpenHeroSkinDetail()
    {
        if (Skin.Value is not { } skin)
            return;
        // The window's controller gets the skin before the window opens, so it never opens on the
        // previous one.
        _heroSkinDetailController.SetData(skin);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.HeroSkinDetail);
    }
}
