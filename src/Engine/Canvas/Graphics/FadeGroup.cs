namespace Quendal.Engine;

/// <summary>Fades its node with all below it, and can make it ignore the pointer.</summary>
public sealed class FadeGroup : Component
{
    /// <summary>0 to 1. At 0 it is as if nothing were there, for the pointer too.</summary>
    public float Opacity
    {
        get;
        set => field = value > 0 ? MathF.Min(value, 1) : 0;
    } = 1;

    /// <summary>Its texts stay as they are.</summary>
    public bool KeepsTexts { get; set; }

    /// <summary>False while a window opens or closes: nothing in it reacts, and its <see cref="ClickArea"/> still covers what lies behind.</summary>
    public bool TakesInput { get; set; } = true;
}
