/*
 * Pairs two stories of a run and prints them as one line, with the dungeon, the health lost and
 * the boss's seconds from the spared one, and the outcome and revives from the earnest one.
 */
namespace Playing;

/// <summary>One first try played twice: with wounds that close at once, and in earnest.</summary>
internal sealed record PerilTry(RunStory Spared, RunStory Earnest)
{
    public override string ToString() =>
        $"{Spared.Dungeon,4} {Spared.Difficulty,-6} hero {Spared.HeroID}: {(Earnest.IsWon ? "won" : "lost")}, {Earnest.Revives} revives, " +
        $"{Spared.HealthLost:0.00} health (boss {Spared.LostToBoss:0.00}, {Spared.BossSeconds:0} s); " +
        $"rooms {Line(run => run.Perils.Rooms)}; boss {Line(run => run.Perils.Boss)}";

    /// <summary>
    /// Burst and idle time are read from the spared run, deaths from the earnest one.
    /// </summary>
    private string Line(Func<RunStory, Peril> peril) =>
        $"{peril(Spared).Burst:0.00} by {peril(Spared).BurstBy}, {peril(Earnest).SuddenDeaths}/{peril(Earnest).Deaths} sudden deaths, " +
        $"{peril(Spared).Idle:0.0} s idle from {peril(Spared).IdleDistance:0.0} m";
}
