using System.Collections;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Gives the room's <see cref="MapEndChunk"/> its doors.</summary>
internal sealed class MapEndChunkModule : BaseModule
{
    [Inject] internal MapDataModule _mapDataModule = null!;

    public EndChunkType GetEndChunkType() => _mapDataModule.GetCurrentRoomEndChunkType();

    /// <summary>Prepares the end chunk; nothing happens in a room without one.</summary>
    public IEnumerator IE_PreprareEndChunk()
    {
        if (World.First<MapEndChunk>() is { } end)
            yield return end.IE_Create(GetEndChunkType());
    }
}
