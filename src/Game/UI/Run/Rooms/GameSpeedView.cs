using Quendal.Core;

namespace Quendal.UI;

internal sealed class GameSpeedView : BaseView
{
    /// <summary>The next change costs an advert.</summary>
    internal SceneObject? _adParent;

    internal SceneObject? _countdownParent;
    internal BaseCountdownController? _countdownController;
    internal required Image _speedIcon;

    /// <summary>One for each speed.</summary>
    internal required Sprite[] _speedSprites;

    [Controller(localTransform: true)] internal GameSpeedController _controller = null!;

    public void UI_Click() => _controller.OnClickCommand?.Invoke();

    protected override void Initialize()
    {
        Bind(_controller.ShowAd, shown => _adParent?.Active = shown);
        Bind(_controller.ShowCountdown, shown => _countdownParent?.Active = shown);
        Bind(_controller.SpeedIndex, index => _speedIcon.Sprite = _speedSprites.ElementAtOrDefault(index));
        Bind(_controller.ExpireTime, time => _countdownController?.Set(time));
    }
}
