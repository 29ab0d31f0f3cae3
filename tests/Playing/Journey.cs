using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Playing;

/// <summary>Runs of a new player through the first dungeon, told in a line each. What must not happen is thrown.</summary>
internal static class Journey
{
    /// <summary>From the menu through the result back to the menu.</summary>
    public static string Whole(int seed)
    {
        using var session = new Session(seed);
        session.Until(() => Scenes.Active == GameScenes.Run);
        var start = Clock.RealTime;
        session.Until(() => Session.Get<WindowManager>()?.IsFocusedWindow(Windows.GameResult) == true);
        var (isLost, gems) = (RunScreens.Get<GameResultController>()!.GameOver.Value, Session.Get<ProductService>().GetProductCount(ProductID.Gems));
        session.Until(() => Session.IsInTown);
        return $"{(isLost ? "lost" : "won "),-5} {(gems < 30 ? "revived" : ""),-8} {Clock.RealTime - start,4:N0} s of play";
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
