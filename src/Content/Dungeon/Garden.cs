using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>A garden that no map names. Now and then a rest, in whatever dungeon, lies in it.</summary>
internal static class Garden
{
    /// <summary>Their rooms have no ground to fight on, and the garden has none.</summary>
    public static readonly BonusChunkType[] Rests = [BonusChunkType.Healing, BonusChunkType.CleanseCurse, BonusChunkType.Roulette, BonusChunkType.Equip];

    public static DungeonEnvironmentData Environment { get; } = Make();

    private static DungeonEnvironmentData Make()
    {
        var place = new CommonPieces(EnvironmentType.JapaneseGarden, ForestPalette.Garden).With([]);
        var pieces = place.Chunks with
        {
            BonusChunks = place.Chunks.BonusChunks.Where(piece => Rests.Contains(piece.Key)).ToDictionary(),
            BonusCustomChunks = [],
            ChallengeChunks = [],
        };
        return place with { Chunks = pieces, IsUniversalEnvironment = true, Frequency = 20 };
    }
}
