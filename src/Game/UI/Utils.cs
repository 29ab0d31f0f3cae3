namespace Quendal.UI;

internal static class Utils
{
    /// <summary>
    /// The result counts from the canvas' lower left corner, so what is placed there must be anchored there. Points outside the view lie outside the canvas.
    /// </summary>
    public static Vector2 WorldToCanvasPosition(Rect canvas, Camera camera, Vector3 position)
    {
        var view = camera.ToView(position);
        return new Vector2(view.X, view.Y) * canvas.Size;
    }
}
