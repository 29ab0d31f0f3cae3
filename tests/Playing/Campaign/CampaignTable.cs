namespace Playing;

/// <summary>Runs summed up by dungeon and difficulty. Minutes and income are means of the runs won, health of all.</summary>
internal static class CampaignTable
{
    public static IEnumerable<string> Lines(IEnumerable<RunStory> runs) => runs
        .GroupBy(run => (run.Difficulty, run.Dungeon))
        .OrderBy(same => (same.Key.Dungeon >= Quendal.Dungeon.DungeonService.ChallengeDungeonsIDs, same.Key))
        .Select(same => Line([.. same]))
        .Prepend("dungeon      arrives at  first try  runs  wins  with 0/1/more revives  minutes  alive  boss, s  health lost  reserve 20/50/80 %  " +
            "coins  experience");

    /// <summary>In bars of health a run.</summary>
    public static string HardestBlows(List<RunStory> runs) => string.Join(", ", runs
        .SelectMany(run => run.Blows)
        .AggregateBy(blow => blow.Key, 0f, (sum, blow) => sum + blow.Value / runs.Count)
        .OrderByDescending(blow => blow.Value)
        .Take(12)
        .Select(blow => $"{blow.Key} {blow.Value:0.00}"));

    /// <summary>
    /// What the rooms of a dungeon did to his health one after another, in hundredths of a bar: what they took, what came back during the fight, and the least
    /// that he had. So danger can be seen to be where it should.
    /// </summary>
    public static IEnumerable<string> Rooms(IEnumerable<RunStory> runs) => runs
        .GroupBy(run => (run.Difficulty, run.Dungeon))
        .OrderBy(same => same.Key)
        .Select(same => $"{$"{same.Key.Dungeon} {same.Key.Difficulty}",-12}" + string.Concat(Enumerable.Range(0, same.First().Rooms.Length)
            .Select(room => RoomOf(same.Select(run => run.Rooms[room]).OfType<RoomStory>().ToList()))))
        .Prepend("health lost, regained in the fight, and least, room by room");

    private static string RoomOf(List<RoomStory> room) => room.Count == 0
        ? $"{"",12}"
        : $"{100 * room.Average(one => one.Lost),5:0}/{100 * room.Average(one => one.Regained):0}/{100 * room.Average(one => one.Least),-3:0}";

    private static string Line(List<RunStory> runs)
    {
        var first = runs[0];
        var won = runs.FindAll(run => run.IsWon);
        var revives = string.Join('/', Enumerable.Range(0, 3).Select(count => won.Count(run => Math.Min(run.Revives, 2) == count)));
        return $"{$"{first.Dungeon} {first.Difficulty}",-12} {$"{first.Levels.Account}/{first.Levels.Hero}/{first.Levels.Weapon}",10}  " +
            $"{(first.IsWon ? "won" : "lost"),9}  {runs.Count,4}  {won.Count,4}  {revives,21}  {Mean(run => run.Minutes),7:0.0}  " +
            $"{runs.Average(run => run.Alive),5:0.0}  {Mean(run => run.BossSeconds),7:0}  {runs.Average(run => run.HealthLost),11:0.0}  " +
            $"{$"{Reserve(0.2f):0.0}/{Reserve(0.5f):0.0}/{Reserve(0.8f):0.0}",18}  " +
            $"{Mean(run => run.Coins),5:0}  {Mean(run => run.Experience),10:0}";

        float Reserve(float part) => runs.Select(run => run.Reserve).Order().ElementAt((int)MathF.Round(part * (runs.Count - 1)));

        float? Mean(Func<RunStory, float> value) => won.Count > 0 ? won.Average(value) : null;
    }
}
