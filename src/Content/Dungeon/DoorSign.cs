using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What the plaque over a door shows at the moment, for the heads-up display to take over while the door is far ahead.</summary>
internal sealed class DoorSign : Component
{
    public required EndPortal Door { get; init; }

    /// <summary>The mark of a corrupted door, beside the plaque.</summary>
    public required WorldSprite Eye { get; init; }

    public WorldSprite? Plaque { get; set; }

    /// <summary>What a curse has done to the door; null for nothing.</summary>
    public Sprite? Warning => Door.IsBlocked ? Icons.Lock : Door._corruption is { CanApplyCorruption: true } ? Icons.Curse : null;
}
