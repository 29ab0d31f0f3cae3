/*
 * Adds one for each upgrade that the item service reports, whatever the item; the requested ID
 * plays no part.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts the upgrades of equipment.</summary>
[SheetClass]
internal sealed class UpgradeEquipmentQuestConditionHandler : ServiceQuestConditionHandler<ItemService>
{
    protected override void Subscribe(ItemService service) => service.OnItemUpgraded += Count;

    protected override void Unsubscribe(ItemService service) => service.OnItemUpgraded -= Count;

    private void Count(EquipItem item) => Add(1);
}
