namespace Quendal.Engine;

/// <summary>A button drawn on the screen that keeps a named axis of <see cref="Input"/> at 1 while it is held.</summary>
public sealed class ScreenButton : Component, ITakesPress
{
    public required string Axis { get; init; }

    public void WhenPressed() => Input.SetAxis(Axis, 1);

    public void WhenReleased() => Input.SetAxis(Axis, 0);

    internal override void Left() => WhenReleased();
}
