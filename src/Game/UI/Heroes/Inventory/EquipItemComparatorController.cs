using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>An item beside the worn one that it would replace.</summary>
internal sealed class EquipItemComparatorController : BaseController
{
    /// <summary>Read when the window opens; the worn one comes last.</summary>
    public ObservableProperty<List<EquipItem>> Items { get; } = new() { Value = [] };

    public void SetItems(List<EquipItem> items) => Items.Value = items;
}
