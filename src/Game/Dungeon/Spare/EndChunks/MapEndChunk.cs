using System.Collections;

namespace Quendal.Dungeon;

/// <summary>The end of a room that gets its doors only after the room is built.</summary>
internal sealed class MapEndChunk : Component
{
    public List<Template> CommonEnds { get; init; } = [];

    public List<Template> BossEnds { get; init; } = [];

    public List<Template> CrossroadsEnd { get; init; } = [];

    /// <summary>Null when it has no end of that type.</summary>
    public Template? GetRandomChunk(EndChunkType type)
    {
        var ends = type switch
        {
            EndChunkType.Special => CrossroadsEnd,
            EndChunkType.Boss => BossEnds,
            _ => CommonEnds,
        };
        return ends.Count > 0 ? ends[Dice.Rules.Int(0, ends.Count)] : null;
    }

    public IEnumerator IE_Create(EndChunkType type)
    {
        GetRandomChunk(type)?.Create(Object);
        yield break;
    }
}
