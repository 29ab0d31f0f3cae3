namespace Quendal.Engine;

/// <summary>Invisible, but takes pointer input: the background of a window, or a larger target round a small button.</summary>
public sealed class ClickArea : Graphic
{
    internal override bool IsVisible => false;
}
