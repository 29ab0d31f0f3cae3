using Quendal.Core;

namespace Quendal.UI;

internal sealed class OpenLockpickingView : BaseView, IWindowPauseContext
{
    /// <summary>The lid rattles.</summary>
    internal Action? _onShown;

    [Controller(localTransform: true)] internal OpenLockpickingController _controller = null!;

    public bool PauseGameWhenOpen => false;

    public void UI_Click() => _controller.ClickCommand();

    protected override void Showing()
    {
        if (IsShowed)
            _onShown?.Invoke();
    }
}
