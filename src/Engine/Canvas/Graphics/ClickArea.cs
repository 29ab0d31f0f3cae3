namespace Quendal.Engine;

/// <summary>Invisible, yet in the pointer's way: the ground of a window, or a larger target round a small button.</summary>
public sealed class ClickArea : Graphic
{
    internal override bool IsVisible => false;
}
