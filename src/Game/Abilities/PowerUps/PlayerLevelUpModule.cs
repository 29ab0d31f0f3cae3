using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>The hero's experience and level within one run. Levels wait until somebody claims them.</summary>
internal sealed class PlayerLevelUpModule : BaseModule
{
    [Inject] internal MapDataModule? _mapDataModule;

    private bool _canAddXP = true;

    static PlayerLevelUpModule() => Statics.OnReset(() => AnalyticsOnPlayerXPGained = null);

    public static event Action<int>? AnalyticsOnPlayerXPGained;

    /// <summary>Passes the change.</summary>
    public event Action<int>? OnXPChanged;

    /// <summary>Passes the new level.</summary>
    public event Action<int>? OnLevelUp;

    public List<LevelUpData> Levels { get; init; } = [];

    public int XPOnStartup { get; set; }
    public int LevelOnStartup { get; set; }
    public LevelSystem? LevelSystem { get; private set; }
    public int XP => LevelSystem?.Experiences ?? 0;
    public int Level => LevelSystem?.CurrentLevel ?? 0;

    public override void Initialize()
    {
        base.Initialize();
        if (Levels.Count == 0)
            return;
        LevelSystem = new LevelSystem(XPOnStartup, LevelOnStartup, Levels.Count, Levels, levelUpOnDemand: true);
        LevelSystem.OnExperiencesChanged += experiences => OnXPChanged?.Invoke(experiences);
        LevelSystem.OnLevelUp += (level, _) => OnLevelUp?.Invoke(level);
        Listen(HandleRoomCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    public void AddExperiences(int xp)
    {
        if (!_canAddXP || LevelSystem is not { } levels)
            return;
        levels.AddExperiences(xp);
        AnalyticsOnPlayerXPGained?.Invoke(xp);
    }

    /// <summary>Always 1: the bar of a run is shown full.</summary>
    public float GetXPProgress() => 1;

    /// <summary>The level as shown to players, counted from 1.</summary>
    public int GetLevelValue() => Level + 1;

    /// <summary>Experience found after the last fight does not count: a new level would be of no use.</summary>
    private void HandleRoomCleared() => _canAddXP = _mapDataModule is not { CurrentRoomIsLast: true };
}
