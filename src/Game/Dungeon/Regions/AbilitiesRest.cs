namespace Quendal.Dungeon;

/// <summary>In a room that holds this the hero's abilities do nothing: whatever happens there is the player's own deed.</summary>
internal sealed class AbilitiesRest : Component;
