/*
 * Adds the amount by which the requested product's count falls, taken from the product service's
 * change event; gains are ignored and do not lower the progress.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts how much of the requested product is spent.</summary>
[SheetClass]
internal sealed class SpendProductQuestConditionHandler : ServiceQuestConditionHandler<ProductService>
{
    public override string RequestedObject => RequestedID switch
    {
        ProductID.Coins => "items/coins",
        ProductID.Gems => "items/gems",
        _ => "",
    };

    protected override void Subscribe(ProductService service) => service.OnProductCountChanged += Count;

    protected override void Unsubscribe(ProductService service) => service.OnProductCountChanged -= Count;

    private void Count(ProductCountChangeArgs change)
    {
        // A fall from 50 to 20 adds 30; a rise from 20 to 50 adds nothing.
        if (change.ProductID == RequestedID && change.To < change.From)
            Add(change.From - change.To);
    }
}
