/*
 * Defines the contract between Advertisement and the class that really talks to an advert service.
 * Calls go down through the abstract methods; results come back through the callbacks of a show
 * and through four state events. A subclass reports a state by assigning the protected setter,
 * which passes through Change and raises the matching event. The two virtual properties let a
 * subclass answer reads from elsewhere while still using the setters here to notify.
 */
namespace Quendal.Online;

/// <summary>What <see cref="Advertisement"/> needs of whoever really loads and shows adverts. Each state notifies of its changes.</summary>
internal abstract class BaseAdsController : Component
{
    public event Action<bool>? OnIntersticialAdsReadyStateChanged;

    public event Action<bool>? OnRewardedAdsReadyStateChanged;

    public event Action<bool>? OnBannerAdsReadyStateChanged;

    public event Action<bool>? OnBannerDisplayStateChanged;

    public virtual bool IsIntersticialAdsReady
    {
        get;
        protected set => Change(ref field, value, OnIntersticialAdsReadyStateChanged);
    }

    public virtual bool IsRewardedAdsReady
    {
        get;
        protected set => Change(ref field, value, OnRewardedAdsReadyStateChanged);
    }

    public bool IsBannerAdsReady
    {
        get;
        protected set => Change(ref field, value, OnBannerAdsReadyStateChanged);
    }

    public bool IsBannerDisplayed
    {
        get;
        protected set => Change(ref field, value, OnBannerDisplayStateChanged);
    }

    /// <summary>Calls back with whether adverts are available.</summary>
    public abstract void Initialize(Action<bool> callback);

    public abstract void LoadRewardedAds();

    public abstract void LoadIntersticialAds();

    public abstract void LoadBannerAds();

    /// <summary>May report more than one outcome for a show.</summary>
    public abstract void ShowIntersticialAds(Action onFinished, Action onSkipped, Action onFailed, string? placementID);

    /// <inheritdoc cref="ShowIntersticialAds"/>
    public abstract void ShowRewardedAds(Action onFinished, Action onSkipped, Action onFailed, string? placementID);

    public abstract void ShowBanner();

    public abstract void HideBanner();

    /// <summary>
    /// Raises the event only on a real change: the states start as false, so a first report of
    /// false notifies nobody. The state is stored before the event, so that a listener reading the
    /// field's property meets the new value.
    /// </summary>
    private static void Change(ref bool state, bool value, Action<bool>? changed)
    {
        if (state == value)
            return;
        state = value;
        changed?.Invoke(value);
    }
}
