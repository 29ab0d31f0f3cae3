using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The magic chest's button on the world page.</summary>
internal sealed class MagicChestButtonController : BaseController
{
    [Inject] internal MagicChestService _magicChestService = null!;

    /// <summary>The service's own property.</summary>
    public ObservableProperty<bool> ClaimIsAvailable => _magicChestService.ClaimIsAvailable;
}
