using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Another offer in place of the one that is shown, a few times in a run.</summary>
/// <param name="placement">The placement of the advert that pays for it.</param>
internal abstract class BaseRerollController(string placement) : BaseController
{
    private readonly RewardedAdvert _advert = new(placement);

    public ObservableProperty<bool> IsAvailable { get; } = new();

    public ObservableProperty<PaymentData> Price { get; } = new();

    public ObservableProperty<int> AvailableCount { get; } = new();

    /// <summary>How many rerolls a run allows.</summary>
    public ObservableProperty<int> MaxCount { get; } = new();

    public Action RerollCommand => Reroll;

    public Action RefreshCommand => Refresh;

    public abstract void Refresh();

    public abstract void Reroll();

    protected void Publish(bool isAvailable, int count, int maxCount, PaymentType price)
    {
        IsAvailable.SetValueLaudly(isAvailable);
        AvailableCount.SetValueLaudly(count);
        MaxCount.SetValueLaudly(maxCount);
        Price.SetValueLaudly(new PaymentData(price));
    }

    protected void AfterAdvert(Action reroll) => _advert.Claim(watched =>
    {
        if (watched)
            reroll();
    });
}
