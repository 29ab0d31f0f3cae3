using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>Several products in a list: what is in an offer, a reward, a chest.</summary>
internal sealed class ProductStacksController : BaseController
{
    public ObservableProperty<List<ProductStack>> ProductStacks { get; } = new() { Value = [] };

    public void SetData(List<ProductStack> stacks) => ProductStacks.Value = stacks;
}
