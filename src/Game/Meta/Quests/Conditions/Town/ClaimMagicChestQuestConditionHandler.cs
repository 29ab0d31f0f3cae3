/*
 * Adds one per claim that the magic chest's service reports, however much the chest held, since
 * the event passes no amount.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts how often the magic chest is emptied.</summary>
[SheetClass]
internal sealed class ClaimMagicChestQuestConditionHandler : ServiceQuestConditionHandler<MagicChestService>
{
    protected override void Subscribe(MagicChestService service) => service.OnClaimed += Count;

    protected override void Unsubscribe(MagicChestService service) => service.OnClaimed -= Count;

    private void Count() => Add(1);
}
