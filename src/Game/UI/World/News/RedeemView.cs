using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

internal sealed class RedeemView : BaseView
{
    internal required TextField _code;
    internal required Button _confirm;

    /// <summary>Asks for the code, or says that none can be redeemed.</summary>
    internal required LocalizeText _info;

    internal Action? _refused;

    [Controller] internal RedeemController _controller = null!;

    public void UI_Confirm()
    {
        if (_confirm.Interactable)
            _controller.ConfirmCommand(_code.Text);
    }

    protected override void Initialize()
    {
        Listen(Clear, h => _controller.OnCleared += h, (Action h) => _controller.OnCleared -= h);
        Listen(() => _refused?.Invoke(), h => _controller.OnRefused += h, (Action h) => _controller.OnRefused -= h);
        _code.Changed = text => _confirm.Interactable = text != "";
        _code.Submitted = _ => UI_Confirm();
    }

    protected override void Showing()
    {
        Clear();
        _info.LocID = _controller.HasServer ? "ui/redeem_text" : "ui/redeem_none";
        _code.Object.Active = _confirm.Object.Active = _controller.HasServer;

        // a pad cannot type; for the others the field is ready a moment later, when the press that opened the window is over
        if (_controller.HasServer && Devices.LastUsed != InputDevice.Pad)
            Run(BeginTyping());
    }

    private IEnumerator BeginTyping()
    {
        yield return null;
        if (IsShowed)
            CanvasInput.Selected = _code.Node;
    }

    private void Clear() => (_code.Text, _confirm.Interactable) = ("", false);
}
