namespace Quendal.Dungeon;

/// <summary>The aspect ratio zoom: sets the field of view by the window's shape, between two shapes.</summary>
internal sealed class AspecRatioZoom : Component
{
    internal required Camera _camera;

    public required FOVForAspectRatio Min { get; init; }

    public required FOVForAspectRatio Max { get; init; }

    protected override void EachPhysicsStep(float step)
    {
        var span = Max.AspectRation - Min.AspectRation;
        var aspect = Screen.Size.X / Math.Max(1, Screen.Size.Y);
        _camera.FieldOfView = Mix.Between(Min.FOV, Max.FOV, span > 0 ? (aspect - Min.AspectRation) / span : 0);
    }

    /// <param name="AspectRation">The aspect ratio: width over height.</param>
    internal readonly record struct FOVForAspectRatio(float AspectRation, float FOV);
}
