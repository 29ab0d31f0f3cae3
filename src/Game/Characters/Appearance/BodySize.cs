namespace Quendal.Characters;

/// <summary>How much room a body takes up. Whoever wears it is as hard to miss.</summary>
internal sealed class BodySize : Component
{
    public const float Common = 0.4f;

    public float Radius { get; init; } = Common;

    /// <summary>What it keeps free of walls and of others: legs, snout and tail count too.</summary>
    public float Reach { get; init; } = Common;

    public float Height { get; init; } = 1.6f;
}
