using Quendal.Core;

namespace Quendal.UI;

/// <summary>Tells of a newer version of the game.</summary>
internal sealed class AppUpdateInfoController : BaseController
{
    private Action? _closeCommand;

    public ObservableProperty<Version?> Version { get; } = new();

    /// <summary>The popup stays open.</summary>
    public static void OpenStore() => Outside.StorePage.Open();

    /// <param name="closed">Runs once, when the popup is closed in whatever way.</param>
    public void Set(Version version, Action? closed = null) => (Version.Value, _closeCommand) = (version, closed);

    /// <summary>Called by the view when it hides.</summary>
    public void HandleClosed()
    {
        var closed = _closeCommand;
        _closeCommand = null;
        closed?.Invoke();
    }
}
