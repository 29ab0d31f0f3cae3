using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>While somebody in the town tells something, only he and the town are seen.</summary>
internal sealed class ClearView : Component
{
    private const float Seconds = 0.25f;

    private float _shown = 1;

    /// <summary>The buttons and numbers that go away meanwhile.</summary>
    internal required FadeGroup[] Screens { get; init; }

    protected override void EachFrame()
    {
        var wanted = Workflow.Instance.DIContainer.Get<WindowManager>()?.FocusedWindow is { ID: MainMenuWindows.Tale } ? 0 : 1;
        if (_shown == wanted)
            return;
        _shown += Math.Clamp(wanted - _shown, -Clock.RealDelta / Seconds, Clock.RealDelta / Seconds);
        foreach (var screen in Screens)
            screen.Opacity = _shown;
    }
}
