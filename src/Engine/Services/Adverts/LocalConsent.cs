namespace Quendal.Engine;

/// <summary>
/// Our adverts track nobody, so no consent is needed. The setting "AdvertConsent" simulates another status, for trying out the forms around it.
/// </summary>
public sealed class LocalConsent : IAdvertConsent
{
    private ConsentStatus? _given;

    public ConsentStatus Status =>
        _given ?? (Enum.TryParse<ConsentStatus>(Host.Setting("AdvertConsent"), ignoreCase: true, out var simulated) ? simulated : ConsentStatus.NotRequired);

    public void Update(Action<string?> answered, ConsentTrial? trial = null) => News.Post(() =>
    {
        if (Status == ConsentStatus.Unknown)
            _given = trial?.Geography == ConsentGeography.EEA ? ConsentStatus.Required : ConsentStatus.NotRequired;
        answered(null);
    });

    public void ShowFormIfRequired(Action<string?> dismissed) => News.Post(() =>
    {
        if (Status == ConsentStatus.Required)
            _given = ConsentStatus.Obtained;
        dismissed(null);
    });

    public void ShowPrivacyForm(Action<string?> dismissed) => News.Post(() => dismissed(null));

    public void Reset() => _given = null;
}
