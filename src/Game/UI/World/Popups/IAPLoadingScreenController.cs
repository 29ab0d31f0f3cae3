using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Covers the game while the store is busy with a purchase.</summary>
internal sealed class IAPLoadingScreenController : BaseController
{
    internal required SceneObject _loadingScreen;

    [Inject] internal ShopService _shopService = null!;

    protected override void Initialize() => Listen(_shopService.ShowIAPLoadingScreen, isBusy => _loadingScreen.Active = isBusy);
}
