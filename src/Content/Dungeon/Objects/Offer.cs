using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>What a bonus in the middle of a room has to give. The heads-up display tells it to the hero who comes near.</summary>
internal sealed class Offer : Component
{
    /// <summary>The key of what one finds there.</summary>
    public required string Promise { get; init; }

    /// <summary>It glows until it has been of use, and one that heals or washes as long as it can do more.</summary>
    public required SceneObject Glow { get; init; }

    /// <summary>Its window opens for whoever steps up to it.</summary>
    public required SphereCollider Reach { get; init; }

    /// <summary>One that has sold is dark, though it may sell once more.</summary>
    public AltarRegion? Altar { get; init; }

    public bool IsOpen => Reach.Enabled && (Altar is { } altar ? !altar.IsTaken : Glow.Active);
}
