using Quendal.Online;

namespace Quendal.Data;

/// <summary>The first thing a player meets: nothing goes on before the question of consent is settled.</summary>
internal sealed class TermsController : Component
{
    internal required Action _tosAccepted;
    internal string _termsKey = "TERMS_ACCEPTED";

    /// <summary>Where the terms and the privacy policy can be read; null where there is no such page.</summary>
    internal string? _tosURL, _privacyPolicyURL;

    protected override void WhenStarted() => AdsConsentHandler.Instance.UpdateConsentIfRequired(_ => _tosAccepted());
}
