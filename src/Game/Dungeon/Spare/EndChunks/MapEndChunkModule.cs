using System.Collections;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Gives the room's <see cref="MapEndChunk"/> its doors.</summary>
internal sealed class MapEndChunkModule : BaseModule
{
    public EndChunkType GetEndChunkType() => EndChunkType.Common;

    /// <summary>Prepares the end chunk; nothing happens in a room without one.</summary>
    public IEnumerator IE_PreprareEndChunk()
    {
        if (World.First<MapEndChunk>() is { } end)
            yield return end.IE_Create(GetEndChunkType());
    }
}
