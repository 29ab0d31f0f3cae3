using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>The home page: starts runs and opens the menu's windows.</summary>
internal sealed class WorldPageController : BaseController
{
    internal required LoadScene _loadGameScene;
    internal PlayUISound? _playSound;

    /// <summary>The address of the community page; null opens nothing.</summary>
    internal string? _communityLink;

    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal DungeonService _dungeonService = null!;
    [Inject] internal AdventureService _adventureService = null!;
    [Controller] internal QuestsController _questsController = null!;
    [Controller] internal MainMenuOnLoadedHandler _greeter = null!;
    [Controller] internal MorningController _morning = null!;

    private bool _isStarting;

    /// <summary>False once a run is being started, and as long as the player has an unfinished one to answer for.</summary>
    public bool CanStart => !_isStarting && !_adventureService.ExistAdventure;

    /// <summary>The service's own property.</summary>
    public ObservableProperty<DungeonData?> Dungeon { get; private set; } = new();

    public Action PlayClickCommand => Play;
    public Action QuestsClickCommand => OpenQuests;
    public Action DiscordClickCommand => () => Host.OpenLink(_communityLink);
    public Action ChangeDungeonCommand => () => _windowManager.Open(MainMenuWindows.Dungeons);
    public Action ChangeDifficultyCommand => () => _windowManager.Open(MainMenuWindows.GameDifficulty);
    public Action DailyRewardClickCommand => () => _windowManager.Open(MainMenuWindows.DailyLogin);
    public Action ParcelsClickCommand => () => _morning.HandOutParcels();
    public Action DungeonQuestsClickCommand => () => _windowManager.Open(MainMenuWindows.DungeonQuests);
    public Action MagicChestClickCommand => () => _windowManager.Open(MainMenuWindows.MagicChest);
    public Action CraftingClickCommand => () => _windowManager.Open(MainMenuWindows.CraftingMenu);
    public Action SettingsClickCommand => () => _windowManager.Open(MainMenuWindows.Settings);
    public Action BoosterHubClickCommand => () => _windowManager.Open(MainMenuWindows.BoosterHub);
    public Action SeasonClickCommand => () => _windowManager.Open(MainMenuWindows.Season);
    public Action NewsClickCommand => () => _windowManager.Open(MainMenuWindows.News);
    public Action AdsStackClickCommand => () => _windowManager.Open(Windows.AdsStack);

    /// <summary>Does nothing for a locked dungeon.</summary>
    public void Play()
    {
        var difficulty = _dungeonService.CurrentDifficulty.Value;
        if (!AskForUnfinishedRun() && _dungeonService.CurrentDungeon.Value is { } dungeon && _dungeonService.CanPlay(dungeon.ID, difficulty))
            StartRun(dungeon, difficulty, _dungeonService.GetCurrentDungeonDifficultyData?.GetBoosters());
    }

    /// <summary>Asks what becomes of an unfinished run, if there is one.</summary>
    public bool AskForUnfinishedRun() => !_isStarting && _greeter.AskForRun();

    /// <summary>Starts a run from any page. Only the first call makes a run, however long the screen takes to darken.</summary>
    public void StartRun(DungeonData dungeon, int difficulty, List<AdventureBoosterSaveData>? boosters = null)
    {
        if (!CanStart)
            return;
        _isStarting = true;
        _playSound?.Play();
        Run(Start(dungeon, difficulty, boosters));
    }

    protected override void Initialize() => Dungeon = _dungeonService.CurrentDungeon;

    private void OpenQuests()
    {
        _questsController.SelectedTab.Value = QuestTabs.Story;
        _windowManager.Open(MainMenuWindows.Quests);
    }

    private IEnumerator Start(DungeonData dungeon, int difficulty, List<AdventureBoosterSaveData>? boosters)
    {
        yield return null;
        _adventureService.CreateAdventure(dungeon, difficulty, boosters);
        _loadGameScene.Load();
    }
}
