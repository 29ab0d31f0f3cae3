using Quendal.Core;

namespace Quendal.Online;

/// <summary>Asks the player's consent to adverts where the law wants it. What goes wrong there keeps nobody from playing.</summary>
internal sealed class AdsConsentHandler : SceneSingleton<AdsConsentHandler>
{
    internal string? _privacyPage;
    internal bool _debug;

    /// <summary>The region that the machine pretends to be in, in debug mode.</summary>
    internal ConsentGeography _geography;

    private bool _showingConsent, _showingPrivacyForm;

    public bool IsRequired => Outside.Consent.Status is ConsentStatus.Unknown or ConsentStatus.Required;

    /// <summary>There is a form or a page for <see cref="ShowPrivacy"/> to show.</summary>
    public bool HasPrivacy => _privacyPage is not null || Outside.Consent.Status != ConsentStatus.NotRequired;

    /// <summary>Calls back with the error, or null; at once when no consent is needed.</summary>
    public void UpdateConsentIfRequired(Action<string?> callback)
    {
        if (_debug)
            Log.Info($"Consent Status: {Outside.Consent.Status}");
        if (IsRequired)
            UpdateConsent(callback);
        else
            callback(null);
    }

    /// <summary>A call during another update is dropped, and its callback is never called.</summary>
    public void UpdateConsent(Action<string?> callback)
    {
        if (_showingConsent)
            return;
        _showingConsent = true;
        Outside.Consent.Update(Updated, _debug ? new ConsentTrial(_geography, AdsTestDeviceUtility.GetTestDeviceId()) : null);

        void Updated(string? error)
        {
            if (error is null)
                Outside.Consent.ShowFormIfRequired(End);
            else
                End(error);
        }

        void End(string? error)
        {
            Report(error);
            _showingConsent = false;
            callback(error);
        }
    }

    public void ShowPrivacy()
    {
        if (_showingPrivacyForm)
            return;
        if (Outside.Consent.Status == ConsentStatus.NotRequired)
        {
            Host.OpenLink(_privacyPage);
            return;
        }

        _showingPrivacyForm = true;
        Outside.Consent.ShowPrivacyForm(error =>
        {
            Report(error);
            _showingPrivacyForm = false;
        });
    }

    /// <summary>Works only in debug mode.</summary>
    public void ResetConsent()
    {
        if (_debug)
            Outside.Consent.Reset();
    }

    private static void Report(string? error)
    {
        if (error is not null)
            Log.Error($"Advert consent: {error}");
    }
}
