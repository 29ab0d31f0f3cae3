namespace Quendal.Content;

/// <summary>The sign of the key that presses a control, seen while the cursor is there: elsewhere it presses something else.</summary>
internal sealed class KeyOfPointed : Component
{
    private readonly FadeGroup _fade = new() { TakesInput = false };

    internal required Selectable Control { get; init; }

    protected override void WhenCreated() => Object.Components.Add(_fade);

    protected override void EachFrame() => _fade.Opacity = CanvasInput.Hovered == Control ? 1 : 0;
}
