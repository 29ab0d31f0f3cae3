/*
 * Shows a skin as a figure with its bonuses and a lock. The skin is handed on to the render and
 * info controllers, while the lock has its own binding and may change without a new skin.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class HeroSkinView : BaseView
{
    internal HeroUIRenderController? _render;
    internal HeroSkinInfoController? _skinInfo;
    internal SceneObject? _lock;

    [Controller(localTransform: true)] internal HeroSkinController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Skin, UpdateSkin);
        Bind(_controller.Locked, isLocked => _lock?.Active = isLocked);
    }

    private void UpdateSkin(HeroSkin? skin)
    {
        // Null keeps the last figure and bonuses.
        if (skin is null)
            return;
        _render?.SetSkin(skin.SkinData);
        _skinInfo?.SetData(skin);
    }
}
