namespace Quendal.Content;

/// <summary>Lengths that screens share, in canvas units.</summary>
internal static class Sizes
{
    /// <summary>The distance from the window's edges.</summary>
    public const float Margin = 32;

    public const float Gap = 20;

    /// <summary>From a panel's edges to what it holds.</summary>
    public const float Padding = 30;

    /// <summary>Height of what is pressed; nothing one touches is smaller.</summary>
    public const float Button = 92;

    public const float LargeButton = 118;

    /// <summary>The usual side of an item's tile.</summary>
    public const float Tile = 132;

    /// <summary>What a run's display takes up at the foot of a tall window, where the hero's abilities are.</summary>
    public const float RunFoot = 350;

    /// <summary>The side of the medal on a run's strip.</summary>
    public const float StripMedal = 170;

    /// <summary>Width of windows, and of the column a page is made of.</summary>
    public const float Window = 1016, Page = 1080;
}
