using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>The prompt before a locked chest.</summary>
internal sealed class OpenLockpickingController : BaseController
{
    /// <summary>The lock that opened the prompt.</summary>
    public LockModule? LockModule { get; set; }

    public Action ClickCommand => () => LockModule?.TryToUnlock();
}
