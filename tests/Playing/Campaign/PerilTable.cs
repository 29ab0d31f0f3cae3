/*
 * Groups the runs by difficulty and dungeon and prints two lines for each group, one from the
 * Peril of the rooms and one from that of the boss, below a heading whose columns match the widths
 * in Line.
 */
namespace Playing;

/// <summary>How suddenly heroes are hurt, by dungeon and difficulty, in the rooms and before the boss.</summary>
internal static class PerilTable
{
    public static IEnumerable<string> Lines(IReadOnlyCollection<RunStory> runs) => runs
        .GroupBy(run => (run.Difficulty, run.Dungeon))
        .OrderBy(same => same.Key)
        .SelectMany(same => new[] { Line([.. same], "rooms", run => run.Perils.Rooms), Line([.. same], "boss", run => run.Perils.Boss) })
        .Prepend("dungeon       where  runs  lost in 0.5 s: median/90 %/worst  deaths: sudden/all  idle in reach, s  from, m  the worst");

    private static string Line(List<RunStory> runs, string where, Func<RunStory, Peril> peril)
    {
        // The order by burst matters: Share picks by position, and the last element names the
        // worst blow.
        var worst = runs.Select(peril).OrderBy(one => one.Burst).ToList();
        var idle = worst.SelectMany(one => one.IdleDistances).Order().ToList();
        var bursts = $"{Share(0.5f):0.00}/{Share(0.9f):0.00}/{Share(1):0.00}";
        return $"{$"{runs[0].Dungeon} {runs[0].Difficulty}",-12}  {where,-5}  {runs.Count,4}  {bursts,33}  " +
            $"{$"{worst.Sum(one => one.SuddenDeaths)}/{worst.Sum(one => one.Deaths)}",18}  {worst.Average(one => one.Idle),16:0.0}  " +
            $"{(idle.Count > 0 ? idle[idle.Count / 2] : null),7:0.0}  {worst[^1].BurstBy}";

        // The nearest position in the sorted list: of 11 runs, a part of 0.9 gives index 9, and 1
        // gives the last.
        float Share(float part) => worst[(int)MathF.Round(part * (worst.Count - 1))].Burst;
    }
}
