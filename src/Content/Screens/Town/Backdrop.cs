using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Night falls over the gate as the world page slides away. While the night, or a window without a frame, hides the gate, its camera rests.
/// </summary>
internal sealed class Backdrop : Component
{
    private const float LightStrength = 0.22f;

    private Camera? _camera;

    /// <summary>The world page: the only one behind which the gate is seen.</summary>
    internal required Node World { get; init; }

    internal required FadeGroup Night { get; init; }

    internal required Image Light { get; init; }

    /// <summary>The colour of the light behind the roofs, for each page.</summary>
    internal required Color[] Colors { get; init; }

    protected override void WhenStarted() => _camera = Camera.Main;

    protected override void EachFrameLate()
    {
        var pagesAway = -World.LocalPosition.X / MathF.Max(World.Rect.Width, 1);
        var place = Math.Clamp(TownPages.Home + pagesAway, 0, Colors.Length - 1);
        Night.Opacity = MathF.Abs(pagesAway) * 1.5f;
        Light.Color = Colors[(int)place].Mix(Colors[(int)MathF.Ceiling(place)], place % 1).Fade(LightStrength);
        var front = WindowNode.Of(Workflow.Instance.DIContainer.Get<WindowManager>()?.FocusedWindow);
        _camera?.Enabled = Night.Opacity < 1 && front is not { IsMoment: true, Fade.Opacity: 1 };
    }
}
