namespace Quendal.Engine;

/// <summary>
/// Shows the nodes below it. On a node without a canvas above it is a root and as large as the window; inside another one it is a part that can be
/// switched off as a whole.
/// </summary>
public sealed class Canvas : Component
{
    private float _leastLetter = Screen.LeastLetter;

    static Canvas() => Statics.OnReset(() =>
    {
        Shown.Clear();
        BeforeDraw = null;
    });

    /// <summary>Raised in every frame, when everything has moved and the layout is done: for what follows points of the world.</summary>
    public static event Action? BeforeDraw;

    /// <summary>Root canvases with a higher order lie in front; of equal ones the younger.</summary>
    public int Order { get; init; }

    /// <summary>Takes the pointer also while input is blocked: for the dialog that the block waits for. Only on a root.</summary>
    public bool AboveBlocks { get; init; }

    public bool IsRoot => Object.Parent?.GetAbove<Canvas>() is null;

    /// <summary>In pixels of the window.</summary>
    public Rect PixelRect => IsRoot ? new Rect(default, Screen.Size) : Object.Parent!.GetAbove<Canvas>()!.PixelRect;

    /// <summary>Pixels per unit; a root canvas has it as its scale.</summary>
    public float ScaleFactor => Screen.Unit;

    /// <summary>The root canvases that are active, from back to front.</summary>
    internal static List<Canvas> Shown { get; } = [];

    internal static void Resize()
    {
        foreach (var canvas in Shown)
            canvas.Fit();
    }

    /// <summary>The last step before drawing.</summary>
    internal static void Arrange()
    {
        SettleAll();
        if (BeforeDraw is not { } followers)
            return;
        try
        {
            followers();
        }
        catch (Exception failure)
        {
            Log.Error("Before drawing the canvas", failure);
        }
        SettleAll();
    }

    internal override void Joined()
    {
        if (!IsRoot)
            return;
        var at = Shown.FindLastIndex(other => other.Order <= Order);
        Shown.Insert(at + 1, this);
        Fit();
    }

    internal override void Left() => Shown.Remove(this);

    /// <summary>Where letters grow or shrink with the window, every text wants another place.</summary>
    private void Fit()
    {
        var node = (Node)Object;
        node.Relayout();
        if (_leastLetter == Screen.LeastLetter)
            return;
        _leastLetter = Screen.LeastLetter;
        node.MeasureAnew();
    }

    private static void SettleAll()
    {
        foreach (var canvas in Shown)
            ((Node)canvas.Object).Settle();
    }
}
