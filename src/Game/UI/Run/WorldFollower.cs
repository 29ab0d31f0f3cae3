namespace Quendal.UI;

/// <summary>
/// Puts parts of the display over points of the world, through the main camera of the moment. They are anchored at the canvas' lower left corner.
/// </summary>
internal sealed class WorldFollower(Node canvas)
{
    private Camera? _camera;
    private Vector2 _window;
    private Rect _rect;

    public void Place(Node node, Vector3 point) => node.Offset = ToCanvas(point);

    /// <summary>Over the point, or as near to it as the node is whole between the sides of the window.</summary>
    public void PlaceWhole(Node node, Vector3 point)
    {
        var (place, half) = (ToCanvas(point), node.Rect.Width / 2);
        node.Offset = place with { X = Math.Clamp(place.X, half, MathF.Max(half, _rect.Width - half)) };
    }

    /// <summary>The lower left corner while there is no camera.</summary>
    public Vector2 ToCanvas(Vector3 point)
    {
        if (!_camera.Exists())
            _camera = Camera.Main;
        // reading the rectangle arranges all that changed on the canvas, and only the window's size changes it
        if (_window != Screen.Size)
            (_window, _rect) = (Screen.Size, canvas.Rect);
        return _camera.Exists() ? Utils.WorldToCanvasPosition(_rect, _camera, point) : Vector2.Zero;
    }

    /// <summary>The canvas that everything on a view's screen belongs to.</summary>
    public static Node RootOf(Component view)
    {
        var root = (Node)view.Object;
        while (root.Parent is Node above)
            root = above;
        return root;
    }
}
