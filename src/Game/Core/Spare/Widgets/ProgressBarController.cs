/*
 * Holds the progress to which ProgressBarView binds its bar.
 */
namespace Quendal.Core;

internal sealed class ProgressBarController : BaseController
{
    /// <summary>0 to 1.</summary>
    public ObservableProperty<float> Progress { get; } = new();
}
