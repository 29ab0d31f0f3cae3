namespace Quendal.Dungeon;

/// <summary>What the banner says of an activity.</summary>
/// <param name="Description">A text key.</param>
/// <param name="ShowDuration">Seconds, its fades included.</param>
internal sealed record MapRoomActivityInfo(Sprite Icon, string Description, float ShowDuration);
