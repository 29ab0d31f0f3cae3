using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>Somebody who begins a run and then touches nothing: no room may win itself.</summary>
internal static class Idler
{
    private const int Difficulties = 2;
    private const float Patience = 150;

    private static readonly string?[] Rooms = [null, null, "Hold the lamp", "Hold out", "Wave after wave"];

    /// <summary>Any sixty seeds in a row cover the first room, another one and the fights against time in each dungeon on Easy and Medium.</summary>
    public static string Run(int seed)
    {
        var (dungeon, rest) = (seed % Campaign.Dungeons + 1, seed / Campaign.Dungeons);
        var (difficulty, piece) = ((GameDifficulty)(rest % Difficulties), Rooms[rest / Difficulties % Rooms.Length]);
        var room = rest / Difficulties % Rooms.Length == 1 ? 3 : 0;
        using var session = new Session(seed, Past.Beginner);
        session.Until(() => Outing.CanBegin);
        var outing = new Outing(dungeon, difficulty, Hero: 1 + seed / 7 % 3, room) { Piece = piece };
        outing.Begin();
        session.Host.Until(() => Scenes.Active == GameScenes.Run && Workflow.Instance.State == WorkflowState.Done && MapEventsModule.IsRoomPrepared);
        outing.TakeWhatWasOffered();
        var (life, events) = (Session.Get<AttributesModule>(DIConstants.Player), Session.Get<MapEventsModule>());
        var start = Clock.Time;
        while (life.IsAlive && !events.IsRoomCleared && Clock.Time - start < Patience)
            session.Host.Step();
        var end = life.IsAlive ? events.IsRoomCleared ? "WON" : "stands there still" : "beaten";
        return $"{dungeon} {difficulty,-6} {piece ?? $"room {room}",-15} {end} after {Clock.Time - start:0} s with {life.Hits.Progress:P0} health, " +
            $"{World.All<EnemyCharacter>().Count(one => one.IsAlive)} there";
    }
}
