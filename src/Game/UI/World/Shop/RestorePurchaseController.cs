using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Asks the store for what the player owns, and says how it went.</summary>
internal sealed class RestorePurchaseController : BaseController
{
    [Inject] internal BaseIAPController _iapController = null!;
    [Controller] internal InfoMessageController _infoMessage = null!;

    public void Restore() => _iapController.RestorePurchases(() => Say("shop/restore_purchase_success"), () => Say("shop/restore_purchase_failed"));

    private void Say(string key) => _infoMessage.ShowMessage(Localization.Get(key));
}
