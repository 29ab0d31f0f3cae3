using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
/// <summary>The hero's experience within one run.</summary>
internal sealed class PlayerLevelUpModule : BaseModule
{
    static PlayerLevelUpModule() => Statics.OnReset(() => AnalyticsOnPlayerXPGained = null);

    public static event Action<int>? AnalyticsOnPlayerXPGained;

    /// <summary>By how much.</summary>
    public event Action<int>? OnXPChanged;

    /// <summary>The new level.</summary>
    public event Action<int>? OnLevelUp;

    public List<LevelUpData> Levels { get; init; } = [];

    public int XPOnStartup { get; set; }
    public int LevelOnStartup { get; set; }
    public int XP => 0;
    public int Level => 0;

    public void AddExperiences(int xp) { }

    /// <summary>Runs show a full bar.</summary>
    public float GetXPProgress() => 1;

    /// <summary>As players count.</summary>
    public int GetLevelValue() => Level + 1;
}
