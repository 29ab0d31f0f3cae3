using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// Turns experience into levels, counted from 0. Experience makes a level available; claiming it, one at a time, hands out its rewards. On demand the
/// player claims, otherwise it happens at once.
/// </summary>
internal sealed class LevelSystem
{
    private readonly IReadOnlyList<ILevelUpData> _levelupData;
    private readonly bool _levelUpOnDemand;
    private readonly Dictionary<int, List<ProductStack>> _rolled = [];

    public LevelSystem(int experiences, int claimedLevel, int maxLevel, IReadOnlyList<ILevelUpData> levelupData, bool levelUpOnDemand)
    {
        (_levelupData, _levelUpOnDemand, Experiences) = (levelupData, levelUpOnDemand, experiences);
        MaxLevel = Math.Min(maxLevel, levelupData.Count - 1);
        CurrentLevel = Math.Min(MaxLevel, claimedLevel);
        AvailableLevel = GetAvailableLevel(bruteForce: true);

        // the ladder became steeper since the last save: nobody loses a level
        if (AvailableLevel < CurrentLevel)
            Experiences = Required(CurrentLevel);
    }

    /// <summary>Passes the experience just gained.</summary>
    public event Action<int>? OnExperiencesChanged;

    /// <summary>Passes the new level with its rewards, before they are granted.</summary>
    public event Action<int, List<ProductStack>>? OnLevelUp;

    /// <summary>Raised with each gain and each claim while a level waits to be claimed.</summary>
    public event Action? OnAvailableLevelUp;

    /// <summary>The claimed level.</summary>
    public int CurrentLevel { get; private set; }

    /// <summary>The level that the experience is enough for. It may lie below the current level; then nothing can be claimed.</summary>
    public int AvailableLevel { get; private set; }

    public int MaxLevel { get; }

    public int Experiences { get; private set; }

    public int NextLevelExperiences => Required(CurrentLevel < MaxLevel ? CurrentLevel + 1 : CurrentLevel);

    /// <summary>From the current level to the next, 0 to 1.</summary>
    public float Progress => CurrentLevel >= MaxLevel ? 1 : Math.Clamp(ProgressFrom(CurrentLevel), 0, 1);

    /// <summary>From the highest level that the experience is enough for to the one after it.</summary>
    public float ProgressOfAvailableLevel =>
        CurrentLevel >= MaxLevel || AvailableLevel == _levelupData.Count - 1 ? 1 : Math.Min(ProgressFrom(AvailableLevel), 1);

    public bool LevelUpIsAvailable => CurrentLevel < AvailableLevel;

    public bool CanAddExperience => CurrentLevel < MaxLevel;

    public void AddExperiences(int experiences)
    {
        if (!CanAddExperience)
            return;
        Experiences += experiences;
        AvailableLevel = GetAvailableLevel(bruteForce: false);
        OnExperiencesChanged?.Invoke(experiences);
        CheckLevelUp();
    }

    public void CheckLevelUp()
    {
        if (!LevelUpIsAvailable)
            return;
        OnAvailableLevelUp?.Invoke();
        if (!_levelUpOnDemand)
            LevelUp();
    }

    /// <summary>Claims a level, earned or not: ask <see cref="LevelUpIsAvailable"/> first.</summary>
    public void LevelUp()
    {
        if (CurrentLevel < MaxLevel)
            CurrentLevel++;
        var rewards = GetRewards(CurrentLevel);
        _rolled.Remove(CurrentLevel);
        OnLevelUp?.Invoke(CurrentLevel, rewards);

        if (Workflow.CurrentServices.Get<InventoryService>() is { } inventory)
            rewards.ForEach(inventory.Grant);
        CheckLevelUp();
    }

    /// <summary>What the level gives to somebody who reaches it. It is rolled once, so that he gets what he was shown.</summary>
    public List<ProductStack> GetRewards(int level)
    {
        if (_rolled.TryGetValue(level, out var rolled))
            return rolled;
        var rewards = _levelupData[level].Rewards?.GenerateDrop(context: LootContext.Current with { AccountLevel = level }) ?? [];
        _rolled[level] = rewards;
        return rewards;
    }

    /// <summary>
    /// The two search modes differ at a threshold that is reached exactly: it counts while playing, but not after loading. While playing, the last level is
    /// also reached together with the one before it.
    /// </summary>
    public int GetAvailableLevel(bool bruteForce)
    {
        if (bruteForce)
        {
            for (var level = _levelupData.Count - 1; level >= 0; level--)
                if (Experiences > Required(level))
                    return Math.Min(level, MaxLevel);
            return 0;
        }

        if (Experiences <= Required(AvailableLevel))
            return 0;
        for (var level = AvailableLevel; level < MaxLevel; level++)
            if (Experiences < Required(level))
                return level - 1;
        return MaxLevel;
    }

    private int Required(int level) => _levelupData[level].RequiredExperiences;

    private float ProgressFrom(int level) => (Experiences - Required(level)) / (float)(Required(level + 1) - Required(level));
}
