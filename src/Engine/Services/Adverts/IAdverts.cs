namespace Quendal.Engine;

public enum AdvertKind { Rewarded, Interstitial, Banner }

public enum BannerPosition { Top = 1, Bottom = 2 }

/// <summary>What an advert that was shown brought in.</summary>
public sealed record AdvertImpression(string Source, string Unit, string Format, double? Revenue);

/// <summary>
/// Adverts. A rewarded one raises Opened, Rewarded if it was watched to its end, Closed; an
/// interstitial Opened, Shown, Closed. One that cannot be shown raises ShowFailed alone.
/// </summary>
public interface IAdverts
{
    /// <summary>Once for each kind that was started.</summary>
    event Action Started;

    event Action<AdvertKind, bool> Ready;

    event Action<AdvertKind> Opened;

    event Action<AdvertKind> Rewarded;

    event Action<AdvertKind> Shown;

    event Action<AdvertKind> ShowFailed;

    event Action<AdvertKind> Closed;

    event Action<AdvertImpression> Impression;

    /// <summary>The game stands still while an advert is open.</summary>
    bool PauseGame { get; set; }

    void Start(string key, AdvertKind kind);

    void Load(AdvertKind kind);

    bool IsReady(AdvertKind kind);

    /// <summary>All input is blocked from this call until the advert is closed.</summary>
    void Show(AdvertKind kind, string? placement = null);

    void LoadBanner(BannerPosition position);

    void ShowBanner();

    void HideBanner();

    void AppPaused(bool paused);
}

public enum ConsentStatus { Unknown, NotRequired, Required, Obtained }

public enum ConsentGeography { Disabled, EEA, NotEEA, RegulatedUSState, Other }

/// <summary>For trying out the forms: the named machine is treated as if it stood in that part of the world.</summary>
public sealed record ConsentTrial(ConsentGeography Geography, string TestDevice);

/// <summary>The player's consent to tracking by adverts. Each callback receives the error, or null.</summary>
public interface IAdvertConsent
{
    ConsentStatus Status { get; }

    /// <param name="trial">Null for players.</param>
    void Update(Action<string?> answered, ConsentTrial? trial = null);

    /// <summary>Calls back in the next frame when no consent is needed.</summary>
    void ShowFormIfRequired(Action<string?> dismissed);

    void ShowPrivacyForm(Action<string?> dismissed);

    void Reset();
}
