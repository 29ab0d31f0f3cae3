using Quendal.Core;

namespace Quendal.Content;

/// <summary>A window with all that lies behind it. It covers the scene, keeps the pointer from it, and opens and closes with a small motion.</summary>
internal sealed class WindowNode : Node
{
    public required Label Title { get; init; }

    /// <summary>The words of a dialog or a strip; null in other windows.</summary>
    public Label? Text { get; init; }

    /// <summary>Can take the colour of what the window shows; null in windows without one.</summary>
    public RibbonNode? Ribbon { get; init; }

    /// <summary>The frame itself; more may be laid on it.</summary>
    public required Node Panel { get; init; }

    /// <summary>Room inside the frame, below the ribbon.</summary>
    public required Node Body { get; init; }

    /// <summary>Null on a window that is closed in another way.</summary>
    public ButtonNode? CloseButton { get; init; }

    /// <summary>It has no frame and hides all of the scene.</summary>
    public bool IsMoment { get; set; }

    public required FadeGroup Fade { get; init; }

    /// <summary>The opening transition, for the window's view.</summary>
    public required BaseWindowViewTransition Opening { get; init; }

    public required BaseWindowViewTransition Closing { get; init; }

    public static WindowNode? Of(WindowView? window) => window?.Object.Children is { Count: > 0 } children ? children[0] as WindowNode : null;
}
