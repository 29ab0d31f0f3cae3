using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class PerkThumbnailView : BaseView
{
    internal required Image _icon;

    /// <summary>Greys the picture, or gives it its colours back.</summary>
    internal required Action<bool> _inactive;

    /// <summary>With the parameters "current" and "max".</summary>
    internal LocalizeText? _levels;

    internal BaseBadgeController? _badge;
    internal SceneObject? _lock;

    [Controller(localTransform: true)] internal PerkThumbnailController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Icon, picture => _icon.Sprite = picture);
        Bind(_controller.Level, level => _levels?.SetParam("current", TextFormat.Number(level + 1)));
        Bind(_controller.MaxLevel, level => _levels?.SetParam("max", TextFormat.Number(level + 1)));
        Bind(_controller.Inactive, _inactive);
        Bind(_controller.ShowUpgrade, show => _badge?.State.Value = show ? ShowState.Upgrade : ShowState.None);
        Bind(_controller.ShowLock, show => _lock?.Active = show);
    }
}
