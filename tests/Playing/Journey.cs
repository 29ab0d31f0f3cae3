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
        using var session = new Session(seed, Past.Beginner);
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
    public static string Killed(int seed) => Interrupted(seed, session => session.Kill(), (checkpoint, _) => checkpoint);

    /// <summary>The same with a window that is closed: what the hero has lost since then stays lost, and no more.</summary>
    public static string Closed(int seed) => Interrupted(
        seed, session => session.Close(), (checkpoint, health) => checkpoint with { Health = Math.Min(checkpoint.Health, health) });

    /// <param name="expect">From the last checkpoint, and the health at the last save.</param>
    private static string Interrupted(int seed, Action<Session> end, Func<Standing, float, Standing> expect)
    {
        using var session = new Session(seed);
        session.Until(() => MapEventsModule.IsRoomPrepared);
        var checkpoint = Standing.Now()!;
        var (look, health) = (checkpoint.Room, checkpoint.Health);
        SaveSystem.BeforeSave += () =>
        {
            if (Standing.Now() is not { } now)
                return;
            health = now.Health;
            // on the way out the hero is in the next room already, but that is written down only when the screen is dark
            if (now.RoomID != checkpoint.RoomID && now.RoomID == Session.Get<AdventureService>().Data?.RoomID)
                (checkpoint, look) = (now, null);
        };
        var moment = Clock.RealTime + Dice.Looks.Float(0, 90);
        session.Until(() =>
        {
            look ??= Standing.Now()?.Room;
            return Clock.RealTime > moment || Session.Get<AdventureService>().Data is null;
        });
        if (Session.Get<AdventureService>().Data is null)
            return "over before";

        end(session);
        session.Until(() => MapEventsModule.IsRoomPrepared);
        var resumed = Standing.Now()!;
        var expected = expect(checkpoint, health) with { Room = look ?? resumed.Room };
        if (resumed != expected)
            throw new InvalidOperationException($"\n  was {expected}\n  is  {resumed}");
        session.Until(() => Session.IsInTown);
        return $"went on in room {resumed.RoomID} with {resumed.Health:N0} health, {resumed.Growth}";
    }
}
