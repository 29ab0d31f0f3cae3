using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Counts down to when the magic chest can be opened again.</summary>
internal sealed class MagicChestClaimCountdownController : BaseCountdownController
{
    [Inject] internal MagicChestService _magicChestService = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _magicChestService.OnChanged += h, h => _magicChestService.OnChanged -= h);
        Refresh();
    }

    private void Refresh() => Set(_magicChestService.GetClaimDateTime());
}
