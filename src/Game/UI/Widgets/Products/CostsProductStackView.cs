using Quendal.Core;

namespace Quendal.UI;

internal sealed class CostsProductStackView : BaseView
{
    internal Label? _availableCount;

    /// <summary>Shows both numbers together.</summary>
    internal Action<int, int>? _ownedAndNeeded;

    [Controller(localTransform: true)] internal CostsProductStackController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.AvailableCount, _ => UpdateCounts());
        Bind(_controller.Count, _ => UpdateCounts());
    }

    private void UpdateCounts()
    {
        _availableCount?.Text = TextFormat.Number(_controller.AvailableCount.Value);
        _ownedAndNeeded?.Invoke(_controller.AvailableCount.Value, _controller.Count.Value);
    }
}
