using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Opens the level-up popup when the account has earned a level. Closing it claims that one level.</summary>
internal sealed class LevelUpController : BaseController
{
    /// <summary>If true, the popup does not open by itself.</summary>
    internal bool _manualCheckLevel;

    [Inject] internal UserProfileService _userProfileService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal ChallengeDungeonService? _challenges;
    [Inject] internal TownPlaces? _places;
    [Inject] internal PlayerPerksService? _perks;

    public Action? ClaimCommand { get; set; }

    /// <summary>The level to reach, counted from 0.</summary>
    public int Level { get; set; }

    public List<ProductStack> Rewards { get; set; } = [];

    /// <summary>The challenge that is open from this level on; null for most, and before the town has a page for them.</summary>
    public DungeonData? OpenedChallenge => _places?.IsOpen(TownPlace.Events) == true ? _challenges?.OpeningAt(Level) : null;

    /// <summary>The names of the perks that open with this level; empty before the town has a page for them.</summary>
    public string OpenedPerks => KnowsPerks ? PerksOf(Level) : "";

    /// <summary>The next level that opens perks, counted from 0, and their names; null when all are open, or their page is not.</summary>
    public (int Level, string Perks)? NextPerks
    {
        get
        {
            for (var level = Level + 1; KnowsPerks && level <= Levels.MaxLevel; level++)
                if (PerksOf(level) is { Length: > 0 } perks)
                    return (level, perks);
            return null;
        }
    }

    private bool KnowsPerks => _places?.IsOpen(TownPlace.Perks) == true;

    private LevelSystem Levels => _userProfileService.LevelSystem;

    public void HandleAvailableLevel()
    {
        Level = Levels.CurrentLevel + 1;
        Rewards = Levels.GetRewards(Level);
        if (!_windowManager.IsOpen(Windows.LevelUp))
            _windowManager.OpenWithouthCloseFocussed(Windows.LevelUp);
    }

    /// <summary>Claims and saves the next level; nothing when none is earned.</summary>
    public void Claim()
    {
        if (!Levels.LevelUpIsAvailable)
            return;
        ClaimCommand?.Invoke();
        SaveSystem.Save();
    }

    private string PerksOf(int level) => string.Join(", ", _perks?.OpeningAt(level).Select(perk => Localization.Get(perk.Title)) ?? []);

    protected override void Initialize()
    {
        ClaimCommand = Levels.LevelUp;
        if (!_manualCheckLevel)
            Listen(HandleAvailableLevel, h => Levels.OnAvailableLevelUp += h, h => Levels.OnAvailableLevelUp -= h);
    }
}
