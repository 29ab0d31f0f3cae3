using System.Collections;
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareProductService : PrepareService<ProductService>
{
    /// <summary>What a new player begins with, each product once. A hero counts as owned from 1 on.</summary>
    internal List<ProductStack> _defaultProducts = [];

    public override IEnumerator IE_Execute()
    {
        yield return base.IE_Execute();
        Register<IProductContent>(Need<ProductService>());
    }

    protected override ProductService Create() =>
        new(Need<GameDesignDatabase>().Products, Saved?.ProductsCount ?? _defaultProducts.ToDictionary(stack => stack.ProductID, stack => stack.Count));
}
