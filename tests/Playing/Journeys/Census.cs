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
        var (seconds, alive, most, lost) = (0f, 0f, 0, 0f);
        session.Until(() =>
        {
            // healed at once, so that every run is counted to its end
            lost += 1 - hero.Progress;
            hero.Value = hero.MaxValue;
            if (World.All<EnemyCharacter>().Count(creature => creature is { IsAlive: true, IsTreasureGoblin: false }) is > 0 and var count)
                (seconds, alive, most) = (seconds + Clock.Delta, alive + count * Clock.Delta, Math.Max(most, count));
            return map.CurrentRoomIsLast;
        });
        var coins = Session.Get<DungeonInventory>().GetAll().Where(stack => stack.ProductID == ProductID.Coins).Sum(stack => stack.Count);
        return $"dungeon {outing.Dungeon} {difficulty} hero {outing.Hero}: {alive / seconds:N1} alive, at most {most,2}, " +
            $"{seconds,3:N0} s of fighting, {lost:N1} times his health lost, {coins} coins";
    }
}
