namespace Quendal.Engine;

/// <summary>A region of the world that only its readers care about, such as the bounds of a camera. No collider.</summary>
public sealed class BoxVolume : Component
{
    public Box Box { get; set; }
}
