using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The controller of the window that tells all about an item. Thumbnails and counters open it where their scene has one.</summary>
internal interface IItemDetail
{
    /// <param name="viewOnly">The window offers nothing to do with the item.</param>
    /// <param name="stack">What the item was made from, when it is not one that the player has.</param>
    void SetItem(BaseItem? item, bool viewOnly, ProductStack? stack);
}
