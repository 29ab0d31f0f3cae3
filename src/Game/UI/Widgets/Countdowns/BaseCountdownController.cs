using Quendal.Core;

namespace Quendal.UI;

/// <summary>When something is over. Its owner sets the time; the kinds derived from it follow a service.</summary>
internal class BaseCountdownController : BaseController
{
    /// <summary>In UTC.</summary>
    public ObservableProperty<DateTime> EndOfCountdown { get; } = new();

    /// <summary>Called when the time is over, also when it was over before it was shown.</summary>
    public Action? CountdownEndCommand { get; set; }

    public void Set(DateTime countdownTo) => EndOfCountdown.Value = countdownTo;
}
