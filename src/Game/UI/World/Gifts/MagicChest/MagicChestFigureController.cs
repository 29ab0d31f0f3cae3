using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The chest that stands in the town is open while there is something to take.</summary>
internal sealed class MagicChestFigureController : BaseController
{
    internal required Action<bool> _show;

    [Inject] internal MagicChestService _magicChestService = null!;

    protected override void Initialize()
    {
        Listen(_magicChestService.ClaimIsAvailable, _show);
        _show(_magicChestService.ClaimIsAvailable.Value);
    }
}
