using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>A garden in the wood, which no map names: now and then a rest lies in it.</summary>
internal static class Garden
{
    /// <summary>Their rooms have no ground to fight on, and the garden has none.</summary>
    public static readonly BonusChunkType[] Rests = [BonusChunkType.Healing, BonusChunkType.CleanseCurse, BonusChunkType.Roulette, BonusChunkType.Equip];

    public static DungeonEnvironmentData Environment { get; } = Make();

    private static DungeonEnvironmentData Make()
    {
        var place = new CommonPieces(EnvironmentType.JapaneseGarden, ForestPalette.Garden, rests: Rest.Garden).With([]);
        var pieces = place.Chunks with
        {
            BonusChunks = place.Chunks.BonusChunks.Where(piece => Rests.Contains(piece.Key)).ToDictionary(),
            BonusCustomChunks = [],
            ChallengeChunks = [],
        };
        return place with { Type = EnvironmentType.Forest, Chunks = pieces, Frequency = 10 };
    }
}
