using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts what is made at the forge, once for each craft.</summary>
[SheetClass]
internal sealed class CraftAnyItemQuestConditionHandler : ServiceQuestConditionHandler<CraftItemCraftingSystem>
{
    protected override void Subscribe(CraftItemCraftingSystem service) => service.OnItemsCreated += Count;

    protected override void Unsubscribe(CraftItemCraftingSystem service) => service.OnItemsCreated -= Count;

    private void Count(List<BaseItem> items) => Add(1);
}
