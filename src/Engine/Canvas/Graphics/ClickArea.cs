namespace Quendal.Engine;

/// <summary>Invisible, but takes pointer input: the background of a window, or a larger target round a small button.</summary>
public sealed class ClickArea : Graphic
{
    /// <summary>It only wants to know where the pointer rests: a press goes to what lies behind the canvas.</summary>
    public bool IsForHover { get; init; }

    internal override bool IsVisible => false;
}
