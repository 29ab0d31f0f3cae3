namespace Quendal.UI;

internal sealed class LoadingHintController : BaseHintController
{
    /// <summary>Runs when the hint has left the screen.</summary>
    public Action? OnCompletedCommand { get; set; }
}
