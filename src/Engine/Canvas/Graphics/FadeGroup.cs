namespace Quendal.Engine;

/// <summary>Fades its node with all below it, and can take it out of the pointer's way.</summary>
public sealed class FadeGroup : Component
{
    /// <summary>0 to 1. At 0 nothing below takes input either.</summary>
    public float Opacity
    {
        get;
        set => field = value > 0 ? MathF.Min(value, 1) : 0;
    } = 1;

    public bool TakesInput { get; set; } = true;
}
