/*
 * Checks how a ladder of levels turns experience into levels to claim, and how saved values are
 * adjusted on loading. Make builds the ladder and subscribes to its events before a test adds
 * anything, so _told holds them in the order they came. xUnit makes a new instance for each case,
 * so the log starts empty.
 */
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class LevelSystemTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly List<string> _told = [];

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(true, "+350 available")]
    [InlineData(false, "+350 available 1 available 2 available 3")]
    public void Levels_wait_for_the_player_or_come_at_once(bool onDemand, string expected)
    {
        var levels = Make(0, 0, onDemand);
        levels.AddExperiences(350);
        Assert.Equal(expected, string.Join(' ', _told));
        Assert.Equal((3, onDemand), (levels.AvailableLevel, levels.LevelUpIsAvailable));

        // On demand, one event covered all three levels; each claim then announces the next until
        // none is left. Progress counts from the claimed level: (350 - 300) / 100 = 0.5.
        while (levels.LevelUpIsAvailable)
            levels.LevelUp();
        Assert.Equal("+350 available 1 available 2 available 3", string.Join(' ', _told));
        Assert.Equal(0.5f, levels.Progress);
    }

    [Theory]
    [InlineData(0, 0, 0, 0, 0)]
    [InlineData(200, 0, 1, 0, 200)] // reached exactly counts only while playing
    [InlineData(201, 1, 2, 1, 201)]
    [InlineData(150, 4, 1, 4, 400)] // the ladder has become steeper since
    [InlineData(9999, 9, 5, 5, 9999)]
    public void A_saved_level_is_never_lost(int experiences, int claimed, int available, int current, int expected)
    {
        // Loading corrects both ways: 150 with level 4 claimed is raised to the 400 that level
        // costs, while a claimed 9 is cut to the last level, 5.
        var levels = Make(experiences, claimed);
        Assert.Equal((available, current, expected), (levels.AvailableLevel, levels.CurrentLevel, levels.Experiences));
    }

    [Fact]
    public void At_the_last_level_experience_ends()
    {
        var levels = Make(450, 4);
        levels.AddExperiences(500);
        Assert.Equal((5, 1f), (levels.AvailableLevel, levels.ProgressOfAvailableLevel)); // not claimed yet: there is no row behind it
        levels.LevelUp();
        // These 10 are dropped because the last level is claimed; the total stays at 450 + 500 =
        // 950.
        levels.AddExperiences(10);
        Assert.Equal((950, 5, 1f, 500), (levels.Experiences, levels.CurrentLevel, levels.Progress, levels.NextLevelExperiences));
    }

    /// <summary>Five levels of 100 each.</summary>
    private LevelSystem Make(int experiences, int claimed, bool onDemand = true)
    {
        var rows = Enumerable.Range(0, 6).Select(i => new LevelUpData { RequiredExperiences = 100 * i });
        var levels = new LevelSystem(experiences, claimed, 99, [.. rows], onDemand);
        levels.OnExperiencesChanged += gained => _told.Add($"+{gained}");
        levels.OnAvailableLevelUp += () => _told.Add("available");
        levels.OnLevelUp += (level, _) => _told.Add($"{level}");
        return levels;
    }
}
