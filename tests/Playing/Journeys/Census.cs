using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>How full, how long and how dangerous the fights before a dungeon's boss are.</summary>
internal static class Census
{
    /// <summary>The seeds go through dungeons 2 to 6 and the three heroes, first on Easy and then on Hard.</summary>
    public static string Run(int seed)
    {
        const int dungeons = 5, heroes = 3;
        var difficulty = seed / (dungeons * heroes) % 2 == 0 ? GameDifficulty.Easy : GameDifficulty.Hard;
        var outing = new Outing(2 + seed % dungeons, difficulty, 1 + seed % heroes);
        using var session = new Session(seed, Past.Beginner);
        session.Until(() => Outing.CanBegin);
        outing.Begin();
        session.Until(() => MapEventsModule.IsRoomPrepared);

        var (hero, map) = (Session.Get<AttributesModule>(DIConstants.Player).Hits, Session.Get<MapDataModule>());
        var (crowd, lost) = (new Crowd(), 0f);
        session.Until(() =>
        {
            // healed at once, so that every run is counted to its end
            lost += 1 - hero.Progress;
            hero.Value = hero.MaxValue;
            crowd.Count();
            return map.CurrentRoomIsLast;
        });
        var coins = Session.Get<DungeonInventory>().GetAll().Where(stack => stack.ProductID == ProductID.Coins).Sum(stack => stack.Count);
        return $"dungeon {outing.Dungeon} {difficulty} hero {outing.Hero}: {crowd.Alive:N1} alive, at most {crowd.Most,2}, " +
            $"{crowd.Seconds,3:N0} s of fighting, {lost:N1} times his health lost, {coins} coins";
    }
}
