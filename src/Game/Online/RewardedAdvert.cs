using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>
/// Something that is had for watching an advert. Each feature that offers such a thing keeps one. Who has bought the game free of adverts watches none.
/// </summary>
internal sealed class RewardedAdvert
{
    private readonly string _placement;
    private bool _pending;

    /// <param name="placement">Left out by a feature that names one with each claim.</param>
    public RewardedAdvert(string placement = "")
    {
        _placement = placement;
        Outside.Adverts.Load(AdvertKind.Rewarded);
    }

    /// <summary>Calls back once with whether the player has earned it. A further request while the advert runs is ignored.</summary>
    public void Claim(Action<bool> onCompleted) => Claim(_placement, onCompleted);

    public void Claim(string placement, Action<bool> onCompleted)
    {
        if (Workflow.Instance.DIContainer.Get<NoAdsService>() is { IsActive.Value: true })
        {
            onCompleted(true);
            return;
        }

        if (_pending)
            return;
        if (Outside.Adverts.IsReady(AdvertKind.Rewarded))
        {
            Show(placement, onCompleted);
            return;
        }

        Outside.Adverts.Load(AdvertKind.Rewarded);
        Workflow.Instance.ControllerLocator.Get<InfoMessageController>()?.ShowMessage(Localization.Get("ui/ads_not_ready"));
        onCompleted(false);
    }

    private void Show(string placement, Action<bool> onCompleted)
    {
        var adverts = Outside.Adverts;
        _pending = true;
        adverts.Rewarded += Watched;
        adverts.Closed += Missed;
        adverts.ShowFailed += Missed;
        adverts.Show(AdvertKind.Rewarded, placement);

        void Watched(AdvertKind kind) => End(kind, watched: true);
        void Missed(AdvertKind kind) => End(kind, watched: false);

        void End(AdvertKind kind, bool watched)
        {
            if (kind != AdvertKind.Rewarded)
                return;
            adverts.Rewarded -= Watched;
            adverts.Closed -= Missed;
            adverts.ShowFailed -= Missed;
            _pending = false;
            adverts.Load(AdvertKind.Rewarded);
            onCompleted(watched);
        }
    }
}
