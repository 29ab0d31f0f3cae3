namespace Quendal.Characters;

/// <summary>The size of a body, which the character that wears it takes over for its collision.</summary>
internal sealed class BodySize : Component
{
    public const float Common = 0.4f;

    public float Radius { get; init; } = Common;

    /// <summary>The radius that the body keeps free of walls and other characters, legs, snout and tail included.</summary>
    public float Reach { get; init; } = Common;

    public float Height { get; init; } = 1.6f;

    /// <summary>The height from which a boss comes as his room begins; negative for one who breaks out of the floor.</summary>
    public float ComesFrom { get; init; }

    /// <summary>Crates break where it walks.</summary>
    public bool IsHeavy { get; init; }
}
