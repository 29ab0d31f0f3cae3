namespace Quendal.Engine;

/// <summary>Shows what lies below its node only within its rectangle; the pointer finds it only there too.</summary>
public sealed class Mask : Component
{
    /// <summary>Width of the edge along which everything fades out, in canvas units; 0 for a hard edge.</summary>
    public float Softness { get; set; }
}
