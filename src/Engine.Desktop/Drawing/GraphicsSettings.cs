namespace Quendal.Engine.Desktop;

/// <summary>What a graphics level means for the renderer.</summary>
/// <param name="Level">Index into <see cref="Host.Levels"/>.</param>
/// <param name="Samples">The window's multisampling count.</param>
/// <param name="ShadowSize">Pixels along each side of the shadow map.</param>
/// <param name="Taps">Reads of the shadow map for each pixel.</param>
/// <param name="Crowd">From this many bodies in view on, they are drawn with fewer faces.</param>
/// <param name="MovingShadows">If false, only the room casts shadows, and figures stand on soft blobs.</param>
internal sealed record GraphicsSettings(int Level, int Samples, int ShadowSize, int Taps, bool MovingShadows, int Crowd)
{
    public static readonly GraphicsSettings Low = new(0, 1, 1024, 4, false, 24), Medium = new(1, 4, 1536, 8, true, 60);
    public static readonly GraphicsSettings High = new(2, 4, 2048, 16, true, int.MaxValue);

    /// <summary>Figures whose radius is less than this share of their distance are drawn with fewer faces.</summary>
    public float Small => MovingShadows ? 0 : 0.1f;

    public static GraphicsSettings Of(int level) => level switch { 0 => Low, 1 => Medium, _ => High };
}
