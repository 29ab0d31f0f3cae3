using Quendal.Core;

namespace Quendal.UI;

/// <summary>The game runs on, so that the player sees the hero heal.</summary>
internal sealed class HealAltarView : BaseView, IWindowPauseContext
{
    internal required ProductStackController _price;
    internal required Button _payButton;

    [Controller(localTransform: true)] internal HealAltarController _controller = null!;

    public bool PauseGameWhenOpen => false;

    public void UI_Pay() => _controller.PayCommand();

    protected override void Initialize()
    {
        Bind(_controller.Price, _price.SetProductStack);
        Bind(_controller.CanPay, canPay => _payButton.Interactable = canPay);
    }

    protected override void Showing()
    {
        if (IsShowed)
            _controller.Refresh();
    }
}
