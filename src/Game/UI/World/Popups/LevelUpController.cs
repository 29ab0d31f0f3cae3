using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Opens the level-up popup when the account has earned levels. Closing it claims them all, however many a long run has brought.</summary>
internal sealed class LevelUpController : BaseController
{
    /// <summary>If true, the popup does not open by itself.</summary>
    internal bool _manualCheckLevel;

    [Inject] internal UserProfileService _userProfileService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal ChallengeDungeonService? _challenges;
    [Inject] internal TownPlaces? _places;
    [Inject] internal PlayerPerksService? _perks;
    [Controller] internal RewardsController? _rewards;

    private int _first;
    private bool _isClaiming;

    /// <summary>Claims one level.</summary>
    public Action? ClaimCommand { get; set; }

    /// <summary>The highest level to reach, counted from 0.</summary>
    public int Level { get; set; }

    public List<ProductStack> Rewards { get; set; } = [];

    /// <summary>The names of the challenges that these levels open; empty for most, and before the town has a page for them.</summary>
    public string OpenedChallenges => _places?.IsOpen(TownPlace.Events) == true ? Listed(ChallengeOf) : "";

    /// <summary>The names of the perks that open with them; empty before the town has a page for them.</summary>
    public string OpenedPerks => KnowsPerks ? Listed(PerksOf) : "";

    /// <summary>The next level that opens perks, counted from 0, and their names; null when all are open, or their page is not.</summary>
    public (int Level, string Perks)? NextPerks
    {
        get
        {
            for (var level = Level + 1; KnowsPerks && level <= Levels.MaxLevel; level++)
                if (Named(PerksOf(level)) is { Length: > 0 } perks)
                    return (level, perks);
            return null;
        }
    }

    private bool KnowsPerks => _places?.IsOpen(TownPlace.Perks) == true;

    private LevelSystem Levels => _userProfileService.LevelSystem;

    private IEnumerable<int> Reached => Enumerable.Range(_first, Math.Max(0, Level - _first + 1));

    /// <summary>What is earned while the popup is open waits for the next one, and what comes with rewards until those have been seen.</summary>
    public void HandleAvailableLevel()
    {
        if (_isClaiming || _windowManager.IsOpen(Windows.LevelUp) || _rewards is { IsRevealing.Value: true })
            return;
        (_first, Level) = (Levels.CurrentLevel + 1, Levels.AvailableLevel);
        Rewards = [.. Reached.SelectMany(level => Levels.GetRewards(level)).GroupBy(reward => (reward.StackID, reward.Level)).Select(Sum)];
        _windowManager.OpenWithouthCloseFocussed(Windows.LevelUp);
    }

    /// <summary>Claims and saves what was shown; nothing when no level is earned.</summary>
    public void Claim()
    {
        if (!Levels.LevelUpIsAvailable)
            return;
        _isClaiming = true;
        do
            ClaimCommand?.Invoke();
        while (Levels.LevelUpIsAvailable && Levels.CurrentLevel < Level);
        _isClaiming = false;
        SaveSystem.Save();
        Levels.CheckLevelUp();
    }

    private static ProductStack Sum(IEnumerable<ProductStack> alike) => new(alike.First()) { Count = alike.Sum(stack => stack.Count) };

    private static string Named(IEnumerable<string> keys) => string.Join(", ", keys.Select(key => Localization.Get(key)));

    private string Listed(Func<int, IEnumerable<string>> opening) => Named(Reached.SelectMany(opening));

    private IEnumerable<string> ChallengeOf(int level) => _challenges?.OpeningAt(level) is { } opened ? [opened.Name] : [];

    private IEnumerable<string> PerksOf(int level) => _perks?.OpeningAt(level).Select(perk => perk.Title) ?? [];

    protected override void Initialize()
    {
        ClaimCommand = Levels.LevelUp;
        if (_manualCheckLevel)
            return;
        Listen(HandleAvailableLevel, h => Levels.OnAvailableLevelUp += h, h => Levels.OnAvailableLevelUp -= h);
        if (_rewards is { } rewards)
            Listen(rewards.IsRevealing, _ => Levels.CheckLevelUp());
    }
}
