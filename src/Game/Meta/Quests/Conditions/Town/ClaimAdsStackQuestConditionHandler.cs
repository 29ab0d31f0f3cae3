/*
 * Adds one each time the advert ladder's service reports a claim; the base class looks that
 * service up on subscribing and keeps it for unsubscribing.
 */
using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.Quests;

/// <summary>Counts the rewards claimed on the advert ladder.</summary>
[SheetClass]
internal sealed class ClaimAdsStackQuestConditionHandler : ServiceQuestConditionHandler<AdsStackService>
{
    protected override void Subscribe(AdsStackService service) => service.OnClaimed += Count;

    protected override void Unsubscribe(AdsStackService service) => service.OnClaimed -= Count;

    private void Count() => Add(1);
}
