namespace Quendal.Core;

/// <summary>Finds the components below the scene's canvases, hidden screens included, in hierarchy order.</summary>
internal static class SceneScreens
{
    public static List<T> All<T>() where T : class =>
        [.. World.All<Canvas>().Where(canvas => canvas.IsRoot).SelectMany(canvas => canvas.Object.GetBelow<T>(inactiveToo: true))];
}
