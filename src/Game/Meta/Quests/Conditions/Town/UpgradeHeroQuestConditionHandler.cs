/*
 * Adds one for whichever hero the hero service reports as upgraded, so repeated upgrades of the
 * same hero count separately.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts the upgrades of heroes.</summary>
[SheetClass]
internal sealed class UpgradeHeroQuestConditionHandler : ServiceQuestConditionHandler<HeroService>
{
    protected override void Subscribe(HeroService service) => service.OnHeroUpgraded += Count;

    protected override void Unsubscribe(HeroService service) => service.OnHeroUpgraded -= Count;

    private void Count(Hero hero) => Add(1);
}
