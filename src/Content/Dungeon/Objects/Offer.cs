namespace Quendal.Content;

/// <summary>What a bonus in the middle of a room has to give. The heads-up display tells it to the hero who comes near.</summary>
internal sealed class Offer : Component
{
    /// <summary>The key of what one finds there.</summary>
    public required string Promise { get; init; }

    /// <summary>It glows as long as it has something left.</summary>
    public required SceneObject Glow { get; init; }

    /// <summary>Its window opens for whoever steps up to it.</summary>
    public required SphereCollider Reach { get; init; }

    public bool IsOpen => Glow.Active && Reach.Enabled;
}
