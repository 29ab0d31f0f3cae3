using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// From the second dungeon on, one of most waves after a room's first does something for the others: see <see cref="CreatureRole"/>. It is the same one when a
/// run is continued. Whom the hero has met in the first half of a run comes in better company in the second: there each wave has one, the first included.
/// Beside a leader it is one at most.
/// </summary>
internal static class RoleDeal
{
    /// <summary>The dungeon that knows such creatures first; who plays the one before it still learns to fight.</summary>
    private const int FirstDungeon = 2;

    /// <summary>Of fewer nobody can be chosen first. A larger wave counts for several, of so many at most.</summary>
    private const int Fewest = 3, Most = 8;

    /// <summary>A kind of which no more than these come to a room is a guest from another dungeon.</summary>
    private const int Guests = 2;

    /// <summary>The percentages of waves that have one, from Easy on. A room's last wave has one in any case, or an elite.</summary>
    private static readonly int[] Chances = [55, 75, 90];

    /// <param name="hasCaptain">All waves come to the help of the first.</param>
    public static void Deal(List<Wave> waves, MapDataModule map, bool hasCaptain)
    {
        if (map.IsChallengeDungeon || map.CurrentDungeon.ID < FirstDungeon || map.CurrentRoom is { Boss: true })
            return;
        var isLate = map.CurrentDifficulty > (int)GameDifficulty.Easy && 2 * map.CurrentRoomIndex >= map.GetLastRoomIndex;
        var chance = isLate ? 100 : Chances.On(map.CurrentDifficulty);

        // the first one keeps a post for which the hero crosses the room, if somebody there can
        var last = CreatureRole.Shield;
        var kinds = waves.SelectMany(static wave => wave.PreparedSpawns).CountBy(static spawn => spawn.CreatureData).ToDictionary();
        var ending = waves.Count > 1 && !HasLeader(waves[^1]) ? waves[^1] : null;
        foreach (var (wave, pack) in (waves.Count > 1 && !isLate ? waves.Skip(1) : waves)
            .SelectMany(static wave => wave.PreparedSpawns.Chunk(Most), static (wave, pack) => (wave, pack)))
        {
            var able = pack.Where(static spawn =>
                spawn is { CreatureQuality: CreatureQuality.Common, CreatureData.Role: not CreatureRole.None, Spawner.StayOnPosition: false }).ToList();

            // guests from another dungeon come one at a time, and help nobody here
            able.RemoveAll(spawn => kinds[spawn.CreatureData] <= Guests);
            if (pack.Length < Fewest || able.Count == 0)
                continue;

            // a run's first leader has the stage to himself
            if (HasLeader(wave) && map.FightsBefore == 0)
                continue;

            // and later he shares it with one
            if ((hasCaptain || HasLeader(wave)) && (hasCaptain ? waves : [wave]).Exists(HasHelper))
                continue;
            var roll = (uint)able[0].Seed;
            if (roll % 100 >= chance && wave != ending)
                continue;

            // not the same twice in a row, if somebody there can do something else
            var others = able.FindAll(spawn => spawn.CreatureData.Role != last);
            var chosen = others.Count > 0 ? others : able;
            var bearer = chosen[(int)(roll / 100 % chosen.Count)];
            (bearer.CreatureQuality, last) = (CreatureQuality.Bearer, bearer.CreatureData.Role);
        }
    }

    private static bool HasLeader(Wave wave) => wave.PreparedSpawns.Exists(static spawn => spawn.CreatureQuality == CreatureQuality.Elite);

    /// <summary>Whoever makes a demand of the hero is as much to think of as a bearer.</summary>
    private static bool HasHelper(Wave wave) => wave.PreparedSpawns.Exists(static spawn =>
        spawn.CreatureQuality == CreatureQuality.Bearer || spawn is { CreatureQuality: < CreatureQuality.Elite, CreatureData.MakesDemand: true });
}
