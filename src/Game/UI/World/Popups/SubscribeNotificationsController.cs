using Quendal.Core;

namespace Quendal.UI;

/// <summary>Asks whether the player wants reminders. Whoever opens the window sets the callback first.</summary>
internal sealed class SubscribeNotificationsController : BaseController
{
    /// <summary>True for yes.</summary>
    public Action<bool>? OnClosedWithSubscribeResult { get; set; }
}
