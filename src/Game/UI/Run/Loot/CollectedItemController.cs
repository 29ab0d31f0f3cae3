using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One thing picked up.</summary>
internal sealed class CollectedItemController : BaseController
{
    public ProductStack? Stack { get; private set; }

    /// <summary>Shows it; set by its view.</summary>
    public Action? ShowCommand { get; set; }

    /// <summary>Called when the entry is hidden again.</summary>
    public Action? OnHiddenCommand { get; private set; }

    public void SetData(ProductStack stack) => Stack = stack;

    public void Show(Action onHidden)
    {
        OnHiddenCommand = onHidden;
        ShowCommand?.Invoke();
    }
}
