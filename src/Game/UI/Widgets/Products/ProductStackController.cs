using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One product and how many of it: a price, a reward.</summary>
internal class ProductStackController : BaseController
{
    /// <summary>Pictures by icon identifier.</summary>
    internal SpriteStorage? _productIcons;

    [Inject] internal GameDesignDatabase? _gdd;

    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>The key of the product's name.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<int> Count { get; } = new();

    /// <summary>Set by the owner: the player cannot afford it.</summary>
    public ObservableProperty<bool> Missing { get; } = new();

    protected ProductStack? Stack { get; private set; }

    /// <summary>Null leaves the last picture in place.</summary>
    public virtual void SetProductStack(ProductStack? stack)
    {
        Stack = stack;
        if (stack is null)
            return;
        _gdd ??= Workflow.DIContainer.Get<GameDesignDatabase>();
        if (_gdd?.Products.GetValueOrDefault(stack.ProductID) is { } product)
            (Icon.Value, Title.Value) = (_productIcons?.Get(product.IconID), product.Title);
        Count.Value = stack.Count;
    }
}
