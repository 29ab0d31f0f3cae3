namespace Quendal.Engine;

/// <summary>What the main camera lays over its whole picture, in one pass; it stands on the camera's object.</summary>
public sealed class PostEffects : Component
{
    /// <summary>Grades the scene's colours by <see cref="SourceLut"/>.</summary>
    public bool LUT { get; set; }

    public ColourTable? SourceLut { get; set; }

    public bool Vignette { get; set; }

    public Color VignetteColor { get; set; } = "#0a0616";

    /// <summary>0 to 1.</summary>
    public float VignetteAmount { get; set; }

    /// <summary>0 a hard rim to 1 a darkness that reaches far in.</summary>
    public float VignetteSoftness { get; set; } = 0.5f;

    public bool Blood { get; set; }

    public float BloodAmount { get; set; }

    public bool Curse { get; set; }

    public float CurseAmount { get; set; }

    internal bool ShowsOverlay => Vignette && VignetteAmount > 0 || Blood && BloodAmount > 0 || Curse && CurseAmount > 0;
}
