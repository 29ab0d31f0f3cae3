/*
 * Marks the badge by the service's IsFull, read at the start and again on each OnChanged.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A badge while the magic chest is full.</summary>
internal sealed class MagicChestBadgeController : BaseBadgeController
{
    [Inject] internal MagicChestService _magicChestService = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _magicChestService.OnChanged += h, h => _magicChestService.OnChanged -= h);
        Refresh();
    }

    /// <summary>
    /// A chest that may be claimed but is not yet full gets no mark.
    /// </summary>
    private void Refresh() => ShowMark(_magicChestService.IsFull);
}
