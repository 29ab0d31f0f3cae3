using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// From the second dungeon on, some waves after a room's first have one who does something for the others: see <see cref="CreatureRole"/>. It is the same one
/// when a run is continued. Whom the hero has met in the first half of a run comes in better company in the second: there each wave that can has one, the first
/// included. Beside a leader it is one at most. Of those who keep a post one comes to a fight, and not to each: to cross the room for him is an event.
/// </summary>
internal static class RoleDeal
{
    /// <summary>The dungeon that knows such creatures first; who plays the one before it still learns to fight.</summary>
    private const int FirstDungeon = 2;

    /// <summary>Of fewer nobody can be chosen first. A larger wave counts for several, of so many at most.</summary>
    private const int Fewest = 3, Most = 8;

    /// <summary>A kind of which no more than these come to a room is a guest from another dungeon.</summary>
    private const int Guests = 2;

    /// <summary>The percentages of waves that have one, from Easy on.</summary>
    private static readonly int[] Chances = [55, 75, 90];

    /// <param name="hasCaptain">All waves come to the help of the first.</param>
    /// <param name="hasPost">One of them keeps a post, if somebody there can.</param>
    public static void Deal(List<Wave> waves, MapDataModule map, bool hasCaptain, bool hasPost)
    {
        if (map.IsChallengeDungeon || map.CurrentDungeon.ID < FirstDungeon || map.CurrentRoom is { Boss: true })
            return;
        var isLate = map.CurrentDifficulty > (int)GameDifficulty.Easy && 2 * map.CurrentRoomIndex >= map.GetLastRoomIndex;
        var chance = isLate ? 100 : Chances.On(map.CurrentDifficulty);
        var kinds = waves.SelectMany(static wave => wave.PreparedSpawns).CountBy(static spawn => spawn.CreatureData).ToDictionary();
        foreach (var (wave, pack) in (waves.Count > 1 && !isLate ? waves.Skip(1) : waves)
            .SelectMany(static wave => wave.PreparedSpawns.Chunk(Most), static (wave, pack) => (wave, pack)))
        {
            var able = pack.Where(static spawn =>
                spawn is { CreatureQuality: CreatureQuality.Common, CreatureData.Role: not CreatureRole.None, Spawner.StayOnPosition: false }).ToList();

            // guests from another dungeon come one at a time, and help nobody here
            able.RemoveAll(spawn => kinds[spawn.CreatureData] <= Guests);
            var helpers = able.FindAll(static spawn => WaveRole.KeepsPost(spawn.CreatureData.Role));
            able.RemoveAll(helpers.Contains);
            helpers.RemoveAll(spawn => !hasPost || spawn.Camp is not null);
            if (helpers.Count > 0)
                able = helpers;
            if (pack.Length < Fewest || able.Count == 0)
                continue;

            // a run's first leader has the stage to himself
            if (HasLeader(wave) && map.FightsBefore == 0)
                continue;

            // and later he shares it with one
            if ((hasCaptain || HasLeader(wave)) && (hasCaptain ? waves : [wave]).Exists(HasHelper))
                continue;
            var roll = (uint)able[0].Seed;
            if (roll % 100 >= chance && able != helpers)
                continue;
            able[(int)(roll / 100 % able.Count)].CreatureQuality = CreatureQuality.Bearer;
            hasPost &= able != helpers;
        }
    }

    private static bool HasLeader(Wave wave) => wave.PreparedSpawns.Exists(static spawn => spawn.CreatureQuality == CreatureQuality.Elite);

    /// <summary>Whoever makes a demand of the hero is as much to think of as a bearer.</summary>
    private static bool HasHelper(Wave wave) => wave.PreparedSpawns.Exists(static spawn =>
        spawn.CreatureQuality == CreatureQuality.Bearer || spawn is { CreatureQuality: < CreatureQuality.Elite, CreatureData.MakesDemand: true });
}
