using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroSkinListItemView : BaseView
{
    internal Image? _portrait;
    internal SceneObject? _lockParent;

    /// <summary>Greys the face, or gives it its colours back.</summary>
    internal Action<bool>? _locked;

    /// <summary>Called with the key of the skin's name.</summary>
    internal Action<string>? _name;

    [Controller(localTransform: true)] internal HeroSkinListItemController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Portrait, picture => _portrait?.Sprite = picture);
        Bind(_controller.Skin, skin => _name?.Invoke(skin?.SkinData.Name ?? ""));
        Bind(_controller.Locked, isLocked =>
        {
            _lockParent?.Active = isLocked;
            _locked?.Invoke(isLocked);
        });
    }
}
