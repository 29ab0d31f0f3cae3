namespace Quendal.Content;

/// <summary>An icon inside another one: where its middle stands on the grid of 64, how large it is, and how far it is turned, in degrees.</summary>
internal readonly record struct IconPart(Sprite Icon, float X = 32, float Y = 32, float Size = 1, float Turn = 0)
{
    public IconTint Tint { get; init; }
}
