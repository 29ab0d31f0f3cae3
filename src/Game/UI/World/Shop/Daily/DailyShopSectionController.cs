using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The offers of the day on the shop's page. All its values are the service's own.</summary>
internal sealed class DailyShopSectionController : BaseController
{
    [Inject] internal DailyShopService _dailyShopService = null!;

    public ObservableProperty<List<DailyShopOffer>> Offers => _dailyShopService.OffersProvider.Offers;

    public ObservableProperty<PaymentData> ResetPrice => _dailyShopService.ResetPrice;

    public ObservableProperty<bool> ResetIsAvailable => _dailyShopService.ResetIsAvailable;

    public ObservableProperty<int> CurrentResetCount => _dailyShopService.CurrentResetCount;

    public ObservableProperty<int> MaxResetCount => _dailyShopService.MaxResetCount;

    public Action ResetCommand => _dailyShopService.Reset;
}
