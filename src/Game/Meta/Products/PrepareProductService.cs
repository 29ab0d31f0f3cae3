using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareProductService : PrepareService<ProductService>
{
    /// <summary>What a new player begins with, each product once. A hero counts as owned from 1 on.</summary>
    internal List<ProductStack> _defaultProducts = [];

    protected override ProductService Create()
    {
        var counts = Saved?.ProductsCount ?? _defaultProducts.ToDictionary(stack => stack.ProductID, stack => stack.Count);
        return new ProductService(Need<GameDesignDatabase>().Products, counts);
    }
}
