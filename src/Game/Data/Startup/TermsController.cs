using Quendal.Online;

namespace Quendal.Data;

/// <summary>The first thing a player meets: nothing goes on before the question of consent is settled.</summary>
internal sealed class TermsController : Component
{
    internal required Action _tosAccepted;

    protected override void WhenStarted() => AdsConsentHandler.Instance.UpdateConsentIfRequired(_ => _tosAccepted());
}
