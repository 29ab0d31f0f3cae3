/*
 * Fills the window of a single skin from its controller: the figure, the texts and the part that
 * sells it. A new skin passes through UpdateSkin, and the description arrives by its own binding.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class HeroSkinDetailView : BaseView
{
    internal LocalizeText? _title;
    internal LocalizeText? _description;
    internal HeroSkinController? _skinController;
    internal HeroSkinUnlockController? _unlockController;

    [Controller(localTransform: true)] internal HeroSkinDetailController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Skin, UpdateSkin);
        Bind(_controller.Description, key => _description?.LocID = key);
    }

    private void UpdateSkin(HeroSkin? skin)
    {
        // Null is passed on too, so the figure stops following the previous skin's lock.
        _skinController?.SetSkin(skin);
        if (skin is null)
            return;
        _title?.LocID = skin.SkinData.Name;
        _unlockController?.SetHeroSkin(skin.HeroID, skin.SkinID);
        // Read once for each skin, not followed; the controller closes the window when this skin
        // is unlocked.
        _unlockController?.Object.Active = skin.Locked.Value;
    }
}
