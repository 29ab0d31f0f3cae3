using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One field of the wheel.</summary>
internal sealed class RouletteItemController : BaseController
{
    public ObservableProperty<RouletteItemStack> Item { get; } = new() { Value = new() };
}
