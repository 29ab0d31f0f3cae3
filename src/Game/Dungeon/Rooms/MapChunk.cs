namespace Quendal.Dungeon;

/// <summary>A piece of a room. Pieces stand one behind the other.</summary>
internal sealed class MapChunk : Component
{
    /// <summary>Where the next piece begins.</summary>
    internal required SceneObject NextChunkSpawnPoint;
}
