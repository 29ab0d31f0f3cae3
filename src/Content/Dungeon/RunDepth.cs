using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>How near the room that is being built lies to the boss of its dungeon. Outside of the campaign's runs it is always the first one.</summary>
internal static class RunDepth
{
    private const int FirstRestless = 5, FreshFights = 2;

    /// <summary>From 0 in the first room to 1 in the boss's.</summary>
    public static float Share => Map is { GetLastRoomIndex: > 0 } map ? Math.Clamp((float)map.CurrentRoomIndex / map.GetLastRoomIndex, 0, 1) : 0;

    /// <summary>
    /// From 0 to 1: how little rest waves leave. In the last two dungeons it is as little from the first room on as before a boss; and from Medium on whoever
    /// comes fresh from town has no quiet beginning anywhere.
    /// </summary>
    public static float Press =>
        Map is { CurrentDungeon.ID: >= FirstRestless } or { CurrentDifficulty: >= (int)GameDifficulty.Medium, FightsBefore: < FreshFights } ? 1 : Share;

    /// <summary>The number of the room in its run, from 0 on.</summary>
    public static int Room => Map?.CurrentRoomIndex ?? 0;

    /// <summary>How many runs through this dungeon came before: each of them shows what the last one did not.</summary>
    public static int Run => Workflow.IsCreated && Data is { } run ? RunTurn.Turn(run.Seed) : 0;

    /// <summary>Which of their three faces the rests of this run show: after each run another one, and in nine runs each rest has shown all.</summary>
    public static int RestFace => (Run + Run / 3) % 3;

    /// <summary>How those who live in this room come to the fight.</summary>
    public static FightShape Fight => Map is not { } map ? FightShape.Rising
        : FightAt(map, map.FightsBefore) is var shape and not FightShape.Captain ? shape : LeaderDeeds.Opening(map.CurrentRoomIndex);

    /// <summary>Whether whoever goes there has to do with a leader from the beginning.</summary>
    public static bool IsLed(MapRoomData room) =>
        !room.IsRest && Map is { } map && FightAt(map, map.CountFightsBefore(room)) == FightShape.Captain;

    /// <summary>That difficulty for an elite who leads this fight; null if nobody does.</summary>
    public static GameDifficulty? LedFrom(GameDifficulty difficulty) =>
        Map is { } map && Data is { } run && !FightOrder.IsLed(map.FightsBefore, map.FightsInAll - 1, run.Seed) ? null : difficulty;

    /// <summary>Whether somebody keeps a post in this fight.</summary>
    public static bool HasPost => Map is { } map && Data is { } run && FightOrder.HasPost(map.FightsBefore, map.FightsInAll - 1, run.Seed);

    /// <summary>Whether there is nothing to fight on in this room.</summary>
    public static bool IsRest => Map?.CurrentRoom is { MainChunk: < MapRoomData.RandomChunk };

    /// <summary>Whether the hero can heal in this room, besides at its end.</summary>
    public static bool HasWell => Map?.CurrentRoom is { BonusChunk: BonusChunkType.Healing };

    /// <summary>Whether the hero has chosen this room without knowing what it is. It has more of it than others.</summary>
    public static bool IsSurprise =>
        Map is { CurrentRoom: { } room, CurrentDifficulty: var difficulty } && room.GetBonusChunkType((GameDifficulty)difficulty) == BonusChunkType.Random;

    /// <summary>Null outside of the campaign.</summary>
    public static int? RoomsToBoss => Map is { } map ? map.GetLastRoomIndex - map.CurrentRoomIndex : null;

    /// <summary>Whether this run shows its dungeon in the other light.</summary>
    public static bool IsOtherLight => Map is not null && Data is { } run && RunTurn.Face([false, true], run.Seed);

    /// <summary>Whether those who live here have heard of the hero: he has come half way.</summary>
    public static bool IsHeardOf => Share > 0.5f;

    private static AdventureData? Data => Workflow.Instance.DIContainer.Get<AdventureService>()?.Data;

    private static FightShape FightAt(MapDataModule map, int fight) =>
        Data is { } run ? FightOrder.Of(fight, map.FightsInAll - 1, run.Seed) : FightShape.Rising;

    public static MapDataModule? Map =>
        Workflow.IsCreated && Workflow.Instance.DIContainer.Get<MapDataModule>() is { CurrentDungeon: not null, IsChallengeDungeon: false } map ? map : null;
}
