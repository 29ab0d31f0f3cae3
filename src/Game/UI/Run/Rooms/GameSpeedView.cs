/*
 * Mirrors the controller's speed, advert and countdown values and passes clicks back to it. A
 * click changes nothing here by itself; the label follows SpeedIndex.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class GameSpeedView : BaseView
{
    /// <summary>Shown while the next change of speed costs an advert.</summary>
    internal SceneObject? _adParent;

    internal SceneObject? _countdownParent;
    internal BaseCountdownController? _countdownController;
    internal required Label _speed;

    [Controller(localTransform: true)] internal GameSpeedController _controller = null!;

    public void UI_Click() => _controller.OnClickCommand?.Invoke();

    protected override void Initialize()
    {
        Bind(_controller.ShowAd, shown => _adParent?.Active = shown);
        Bind(_controller.ShowCountdown, shown => _countdownParent?.Active = shown);
        // The index is a position in Speeds, not a speed, so it has to lie within that table.
        Bind(_controller.SpeedIndex, index => _speed.Text = $"×{TextFormat.Number(GameSpeedService.Speeds[index])}");
        Bind(_controller.ExpireTime, time => _countdownController?.Set(time));
    }
}
