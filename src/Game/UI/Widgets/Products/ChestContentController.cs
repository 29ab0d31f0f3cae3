using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A chest and what may be in it. Set it before its window opens.</summary>
internal sealed class ChestContentController : BaseController
{
    public BaseItem? Chest { get; private set; }

    public List<ProductStack> Rewards { get; private set; } = [];

    /// <summary>Shown in place of the item's own icon; null shows the item's icon.</summary>
    public Sprite? Picture { get; private set; }

    public void SetData(BaseItem? chest, List<ProductStack> rewards, Sprite? picture = null) => (Chest, Rewards, Picture) = (chest, rewards, picture);
}
