namespace Quendal.UI;

/// <summary>
/// Puts parts of the display over points of the world, through the main camera of the moment. They are anchored at the canvas' lower left corner.
/// </summary>
internal sealed class WorldFollower(Node canvas)
{
    private Camera? _camera;

    public void Place(Node node, Vector3 point) => node.Offset = ToCanvas(point);

    /// <summary>The lower left corner while there is no camera.</summary>
    public Vector2 ToCanvas(Vector3 point)
    {
        if (!_camera.Exists())
            _camera = Camera.Main;
        return _camera.Exists() ? Utils.WorldToCanvasPosition(canvas.Rect, _camera, point) : Vector2.Zero;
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
