using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>Whether a player sees himself and everybody else in the thick of a fight.</summary>
internal static class Readable
{
    /// <summary>Seconds of each fight, in which nothing fells the hero.</summary>
    private const float Long = 45;

    /// <summary>
    /// Any 20 seeds in a row cover an early and a later fight of dungeons 2 to 6 on Medium and Hard. The first 20 fight hand to hand, the next from afar.
    /// </summary>
    public static string Run(int seed)
    {
        var (dungeon, difficulty, room) = (2 + seed % 5, seed / 5 % 2 == 0 ? GameDifficulty.Medium : GameDifficulty.Hard, seed / 10 % 2 == 0 ? 1 : 5);
        using var session = new Session(seed, Past.Beginner, () => seed / 20 % 2 == 0 ? new Player { IsBrawler = true } : Campaign.NewPlayer());
        session.Until(() => Outing.CanBegin);
        var outing = new Outing(dungeon, difficulty, Hero: 1 + seed % 3, room);
        outing.Begin();
        session.Until(() => MapEventsModule.IsRoomPrepared);
        var (health, crowd, end) = (Session.Get<AttributesModule>(DIConstants.Player).Hits, new Crowd(), Clock.Time + Long);
        session.Until(() =>
        {
            health.Value = health.MaxValue;
            crowd.Count();
            return Clock.Time > end;
        });
        return $"dungeon {dungeon} {difficulty}, room {room}: {crowd}";
    }
}
