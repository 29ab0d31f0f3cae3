using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// While somebody in the town tells something, only he and the town are seen. The buttons come when everybody has greeted the player, so that no press that was
/// meant for them goes into a tale.
/// </summary>
internal sealed class ClearView : Component
{
    private const float Seconds = 0.25f;

    private float _town, _purse;

    internal required MainMenuOnLoadedHandler Greeter { get; init; }

    internal required FadeGroup Town { get; init; }

    /// <summary>Lies in front of the windows, too.</summary>
    internal required FadeGroup Purse { get; init; }

    /// <summary>Late, as the sight of a new lamp ends with all buttons.</summary>
    protected override void EachFrameLate()
    {
        var window = Workflow.Instance.DIContainer.Get<WindowManager>()?.FocusedWindow;
        var isTelling = window is { ID: MainMenuWindows.Tale };
        Fade(Town, ref _town, !isTelling && !Greeter.IsGreeting);
        Fade(Purse, ref _purse, !isTelling && (window is not null || !Greeter.IsGreeting));
    }

    private static void Fade(FadeGroup screen, ref float shown, bool isWanted)
    {
        var wanted = isWanted ? 1 : 0;
        if (shown == wanted && isWanted)
            return;
        shown += Math.Clamp(wanted - shown, -Clock.RealDelta / Seconds, Clock.RealDelta / Seconds);
        screen.Opacity = shown;
    }
}
