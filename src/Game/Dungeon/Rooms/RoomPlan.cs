/*
 * Settles what a map room becomes: Draw takes the kind from the map or from a roll, and a
 * challenge room then rolls for its challenge, so a room uses zero, one or two rolls of
 * Dice.Rules.
 */
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>What a room of the map turns out to be, after chance and curses.</summary>
internal sealed record RoomPlan(BonusChunkType Type, ChallengeRoomType Challenge, int MainChunk, int BonusChunk, GameDifficulty Difficulty)
{
    /// <summary>The map has chosen the piece that makes the room what it is.</summary>
    public bool IsCustom => (EnvironmentChunks.IsBonusChunkSupported(Type) ? BonusChunk : MainChunk) >= 0;

    public static RoomPlan Draw(MapRoomData room, GameDifficulty difficulty, bool allRoomsRandom)
    {
        var (type, main, bonus) = (room.GetBonusChunkType(difficulty), room.MainChunk, room.BonusChunkIndex);
        var isRandom = type == BonusChunkType.Random || (allRoomsRandom && room.CanBeChangedToRandomRoom);
        if (isRandom)
            (type, bonus) = (GetRandomRoomType(), MapRoomData.RandomChunk);
        // Tested after the random draw, so that a challenge that came by chance gets its kind too.
        if (type != BonusChunkType.Challenge)
            return new RoomPlan(type, ChallengeRoomType.None, main, bonus, difficulty);
        var challenge = GetChallengeRoomType();
        // Only a challenge that came by chance loses the map's main chunk; other random kinds keep
        // it.
        return new RoomPlan(type, challenge, isRandom ? MapRoomData.RandomChunk : main, bonus, difficulty);
    }

    /// <summary>
    /// Arms are tried in order, which leaves 56 to 83 for Altars.
    /// </summary>
    private static BonusChunkType GetRandomRoomType() => Dice.Rules.Int(0, 100) switch
    {
        < 28 => BonusChunkType.Treasure,
        < 56 => BonusChunkType.Skull,
        > 83 => BonusChunkType.Challenge,
        _ => BonusChunkType.Altars,
    };

    /// <summary>
    /// 11 to 85 gives Fight; Survive and Puzzle are never drawn here.
    /// </summary>
    private static ChallengeRoomType GetChallengeRoomType() => Dice.Rules.Int(0, 100) switch
    {
        < 11 => ChallengeRoomType.Traps,
        <= 85 => ChallengeRoomType.Fight,
        _ => ChallengeRoomType.CraftResources,
    };
}
