using Quendal.Core;

namespace Quendal.UI;

internal sealed class SubscribeNotificationsView : BaseView
{
    [Controller(localTransform: true)] internal SubscribeNotificationsController _controller = null!;

    private bool _subscribes;

    public void UI_OnClose(bool subscribe)
    {
        _subscribes = subscribe;
        CloseWindow();
    }

    /// <summary>The back action counts as a no: whoever waits for the answer always gets one.</summary>
    public override void Hide()
    {
        base.Hide();
        _controller.OnClosedWithSubscribeResult?.Invoke(_subscribes);
    }

    protected override void Showing() => _subscribes = false;
}
