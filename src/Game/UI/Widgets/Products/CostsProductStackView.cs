/*
 * Shows the player's amount of the priced product as a formatted number, kept current by a
 * binding.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class CostsProductStackView : BaseView
{
    internal Label? _availableCount;

    [Controller(localTransform: true)] internal CostsProductStackController _controller = null!;

    protected override void Initialize() => Bind(_controller.AvailableCount, count => _availableCount?.Text = TextFormat.Number(count));
}
