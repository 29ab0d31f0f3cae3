namespace Quendal.UI;

/// <summary>Takes a code that the player types.</summary>
internal sealed class RedeemController : BaseRedeemController
{
    /// <summary>Raised when the code was accepted; the field can be emptied.</summary>
    public event Action? OnCleared;

    /// <summary>Raised when the code was refused; it stays in the field.</summary>
    public event Action? OnRefused;

    public bool HasServer => _redeemCodeService.HasServer;

    public bool IsWaiting => _redeemCodeService.IsWaiting;

    public Action<string> ConfirmCommand => Confirm;

    private void Confirm(string code) => Redeem(code, Accept, _ => OnRefused?.Invoke());

    private void Accept()
    {
        OnCleared?.Invoke();
        CloseWindow();
    }
}
