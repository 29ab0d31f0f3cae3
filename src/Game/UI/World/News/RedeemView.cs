using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

internal sealed class RedeemView : BaseView
{
    internal required TextField _code;
    internal required Button _confirm;

    /// <summary>Asks for the code, or says that it is being checked, or that none can be redeemed.</summary>
    internal required LocalizeText _info;

    internal Action? _refused;

    [Controller] internal RedeemController _controller = null!;

    private bool _isWaiting;

    public void UI_Confirm()
    {
        if (_confirm.Interactable)
            _controller.ConfirmCommand(_code.Text);
    }

    protected override void Initialize()
    {
        Listen(Clear, h => _controller.OnCleared += h, (Action h) => _controller.OnCleared -= h);
        Listen(() => _refused?.Invoke(), h => _controller.OnRefused += h, (Action h) => _controller.OnRefused -= h);
        _code.Changed = _ => Refresh();
        _code.Submitted = _ => UI_Confirm();
    }

    protected override void Showing()
    {
        Clear();
        _code.Object.Active = _confirm.Object.Active = _controller.HasServer;

        // a pad cannot type; for the others the field is ready a moment later, when the press that opened the window is over
        if (_controller.HasServer && Devices.LastUsed != InputDevice.Pad)
            Run(BeginTyping());
    }

    /// <summary>The code on its way may also be the gift of a piece of news, whose answer this window does not hear.</summary>
    protected override void EachFrame()
    {
        if (IsInitialized && _isWaiting != _controller.IsWaiting)
            Refresh();
    }

    private IEnumerator BeginTyping()
    {
        yield return null;
        if (IsShowed)
            CanvasInput.Selected = _code.Node;
    }

    private void Clear()
    {
        _code.Text = "";
        Refresh();
    }

    private void Refresh()
    {
        _isWaiting = _controller.IsWaiting;
        _confirm.Interactable = _code.Text != "" && !_isWaiting;
        _info.LocID = !_controller.HasServer ? "ui/redeem_none" : _isWaiting ? "ui/redeem_waiting" : "ui/redeem_text";
    }
}
