using Quendal.Core;

namespace Quendal.UI;

/// <summary>The game runs on, so that the player sees the hero heal.</summary>
internal sealed class HealAltarView : BaseView, IWindowPauseContext
{
    internal required ProductStackController _price;
    internal required Button _payButton;

    /// <summary>What the player gets and gives.</summary>
    internal LocalizeText? _bargain;

    /// <summary>Whether keys and pad rest on the button that pays, or on the one that closes.</summary>
    internal Action<bool>? _advise;

    [Controller(localTransform: true)] internal HealAltarController _controller = null!;

    public bool PauseGameWhenOpen => false;

    public void UI_Pay() => _controller.PayCommand();

    protected override void Initialize()
    {
        Bind(_controller.Price, _price.SetProductStack);
        Bind(_controller.CanPay, canPay => _payButton.Interactable = canPay);
        Bind(_controller.IsWorthIt, isWorthIt => _advise?.Invoke(isWorthIt));
        Bind(_controller.LeavesCurse, leavesCurse => _bargain?.LocID = leavesCurse ? "ui/healing_altar_curse" : "ui/healing_altar_text");
    }

    protected override void Showing()
    {
        if (IsShowed)
            _controller.Refresh();
    }
}
