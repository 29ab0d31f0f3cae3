namespace Quendal.Characters;

/// <summary>How much room a body takes up. Whoever wears it is as hard to miss.</summary>
internal sealed class BodySize : Component
{
    public float Radius { get; init; } = 0.4f;
    public float Height { get; init; } = 1.6f;
}
