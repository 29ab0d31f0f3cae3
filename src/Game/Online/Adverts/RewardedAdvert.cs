using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>
/// Grants something for watching an advert; each feature with such an offer keeps one. Players who bought the advert-free game get it at once.
/// </summary>
/// <param name="defaultPlacement">Left out by a feature that names one with each claim.</param>
internal sealed class RewardedAdvert(string defaultPlacement = "")
{
    private bool _pending;

    /// <summary>Calls back once with whether the player has earned it. A further request while the advert runs is ignored.</summary>
    public void Claim(Action<bool> onCompleted) => Claim(defaultPlacement, onCompleted);

    public void Claim(string placement, Action<bool> onCompleted)
    {
        var services = Workflow.Instance.DIContainer;
        if (services.Get<NoAdsService>() is { IsActive.Value: true })
        {
            onCompleted(true);
            return;
        }

        if (_pending)
            return;
        var adverts = services.Get<Advertisement>();
        if (adverts is { IsRewardedAdsReady: true })
        {
            _pending = true;
            adverts.ShowRewardedAds(() => End(watched: true), () => End(watched: false), () => End(watched: false), placement);
            return;
        }

        adverts?.LoadRewardedAds();
        Workflow.Instance.ControllerLocator.Get<InfoMessageController>()?.ShowMessage(Localization.Get("ui/ads_not_ready"));
        onCompleted(false);

        void End(bool watched)
        {
            _pending = false;
            onCompleted(watched);
        }
    }
}
