using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Playing;

/// <summary>Runs of a new player through the first dungeon, told in a line each. What must not happen is thrown.</summary>
internal static class Journey
{
    /// <summary>From the menu through the result back to the menu.</summary>
    public static string Whole(int seed)
    {
        using var session = new Session(seed);
        return ToTheEnd(session);
    }

    /// <summary>One dungeon of the campaign after the other, each with its first seeds. He is too weak for it and gets up as often as it takes.</summary>
    public static string Deeper(int seed)
    {
        const int dungeons = 6;
        using var session = new Session(seed);
        session.Until(() => Session.IsInTown);
        var dungeon = Session.Get<DungeonService>().GetDungeon(1 + seed % dungeons)!;
        Session.Get<AdventureService>().CreateAdventure(dungeon, difficulty: 0);
        Scenes.Load(GameScenes.Run);
        return $"{dungeon.ID}  {ToTheEnd(session)}";
    }

    private static string ToTheEnd(Session session)
    {
        session.Until(() => MapEventsModule.IsRoomPrepared);
        var (start, deaths) = (Clock.RealTime, new List<int>());
        GameDeathController.OnPlayerDeath += () => deaths.Add(Session.Get<MapDataModule>().CurrentRoomIndex);
        session.Until(() => Session.Get<WindowManager>()?.IsFocusedWindow(Windows.GameResult) == true, limit: 3600);
        var isLost = RunScreens.Get<GameResultController>()!.GameOver.Value;
        session.Until(() => Session.IsInTown);
        return $"{(isLost ? "lost" : "won")} after {Clock.RealTime - start:N0} s, died in rooms: {(deaths.Count > 0 ? string.Join(' ', deaths) : "none")}";
    }

    /// <summary>Killed at any moment of a run, which is then gone on with from its last checkpoint, to its end.</summary>
    public static string Interrupted(int seed)
    {
        using var session = new Session(seed);
        session.Until(() => MapEventsModule.IsRoomPrepared);
        var (checkpoint, look) = (Standing.Now()!, Standing.Now()!.Room);
        SaveSystem.BeforeSave += () =>
        {
            if (Standing.Now() is { } now && now.RoomID != checkpoint.RoomID)
                (checkpoint, look) = (now, null);
        };
        var end = Clock.RealTime + Dice.Looks.Float(0, 90);
        session.Until(() =>
        {
            look ??= Standing.Now()?.Room;
            return Clock.RealTime > end || Session.Get<AdventureService>().Data is null;
        });
        if (Session.Get<AdventureService>().Data is null)
            return "over before";

        session.Kill();
        session.Until(() => MapEventsModule.IsRoomPrepared);
        var resumed = Standing.Now()!;
        var expected = checkpoint with { Room = look ?? resumed.Room };
        if (resumed != expected)
            throw new InvalidOperationException($"\n  was {expected}\n  is  {resumed}");
        session.Until(() => Session.IsInTown);
        return $"went on in room {resumed.RoomID} with {resumed.Health:N0} health, {resumed.Growth}";
    }
}
