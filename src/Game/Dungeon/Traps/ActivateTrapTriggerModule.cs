namespace Quendal.Dungeon;

/// <summary>Marks the trigger that sets a trap off. It does nothing itself: <see cref="ActivateTrapsRegion"/> does the work.</summary>
internal sealed class ActivateTrapTriggerModule : Component;
