/*
 * Gathers what the pause window shows of a run and carries out what its buttons ask. Initialize
 * sets the commands and listens for rooms and for a change of language. Refresh copies the state
 * of the run's modules into the three observable properties, which are therefore as fresh as its
 * last call. A module that is missing leaves a list empty or a step undone. Clicks on entries give
 * an index into the lists as Refresh last left them.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Where the run stands, and the way out of it. It also pauses a room by itself when the player turns to another program.</summary>
internal sealed class GamePauseController : BaseController
{
    /// <summary>Loads the town.</summary>
    internal required LoadScene _loadScene;

    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal PowerUpModule? _powerupModule;
    [Inject] internal MapDataModule? _mapdataModule;
    [Inject] internal AdventureService? _adventureService;
    [Inject] internal CurseModule? _curseModule;
    [Inject] internal CurseService? _curseService;
    [Inject] internal TutorialService? _tutorialService;
    [Inject] internal MapEnemiesModule? _enemies;
    [Inject] internal LevelLoaderModule? _loader;
    [Controller] internal GainCurseController? _gainCurseController;
    [Controller] internal PowerupDetailController? _powerupDetailController;

    /// <summary>
    /// True from OnRoomPrepared until OnRoomFinished; only in that span may a lost focus open a
    /// window.
    /// </summary>
    private bool _roomIsReady;

    public ObservableProperty<List<PowerUpID>> Powerups { get; } = new() { Value = [] };

    public ObservableProperty<List<CurseData>> Curses { get; } = new() { Value = [] };

    public ObservableProperty<RunPlace> Place { get; } = new() { Value = new("", null, 0, 0) };

    public Action? ExitCommand { get; private set; }

    public Action? ContinueCommand { get; private set; }

    public Action? SettingsCommand { get; private set; }

    public Action? HelpCommand { get; private set; }

    public Action? RefreshCommand { get; private set; }

    /// <summary>Receives the index in the list, and the entry that its details fly out of.</summary>
    public Action<int, SceneObject>? ClickToPowerupCommand { get; private set; }

    public Action<int, SceneObject>? ClickToCurseCommand { get; private set; }

    /// <summary>
    /// Built anew at each reading, so it is never null, while the commands above are null until
    /// Initialize has run.
    /// </summary>
    public Action AdsStackCommand => () => _windowManager.OpenWithouthCloseFocussed(Windows.AdsStack);

    protected override void Initialize()
    {
        (ExitCommand, ContinueCommand, RefreshCommand) = (Exit, CloseWindow, Refresh);
        SettingsCommand = () => _windowManager.OpenWithouthCloseFocussed(Windows.Settings);
        HelpCommand = () => _windowManager.OpenWithouthCloseFocussed(Windows.Help);
        (ClickToPowerupCommand, ClickToCurseCommand) = (ClickToPowerup, ClickToCurse);
        Listen(MapEventsModule_OnRoomPrepared, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(MapEventsModule_OnRoomFinished, h => MapEventsModule.OnRoomFinished += h, h => MapEventsModule.OnRoomFinished -= h);
        Listen((string _) => Refresh(), h => Localization.OnCurrentLanguageChanged += h, h => Localization.OnCurrentLanguageChanged -= h);
    }

    /// <summary>Losing the focus pauses the game, but not between two rooms, where adverts take the focus.</summary>
    protected override void WhenFocused(bool focused)
    {
        // All four must hold: the focus is lost, a room is under way, the workflow is done, and no
        // window has the focus, so nothing opens on top of one that is already there.
        if (!focused && _roomIsReady && Workflow.State == WorkflowState.Done && _windowManager.FocusedWindow is null)
            _windowManager.Open(_windowManager.CloseWindow);
    }

    private void MapEventsModule_OnRoomPrepared() => _roomIsReady = true;

    private void MapEventsModule_OnRoomFinished() => _roomIsReady = false;

    private void Refresh()
    {
        // Without the map module the place keeps its former value, whereas the two lists below
        // become empty without theirs.
        if (_mapdataModule is { } map)
            Place.Value = PlaceIn(map, map.CurrentDungeon.Name);
        Powerups.Value = _powerupModule?.ActivePowerUps.ConvertAll(powerUp => powerUp.PowerUpID) ?? [];
        // A curse without data is dropped: of three curses with one unknown, two entries remain.
        // An index therefore counts in this list and not in that of the module.
        Curses.Value = _curseModule?.Curses.Select(curse => _curseService?.GetCurseData(curse.ID)).OfType<CurseData>().ToList() ?? [];
    }

    /// <summary>
    /// A night is looked for first and counts waves: 3 begun of 10 gives 3 and 10, without a
    /// difficulty. Otherwise rooms are counted, and a challenge dungeon has no difficulty either,
    /// so IsNight alone tells the two apart.
    /// </summary>
    private RunPlace PlaceIn(MapDataModule map, string dungeon) => _enemies?.WaveEnemySpawner is { Night: not null } night
        ? new(dungeon, null, night.WavesBegun, night.WavesCount, IsNight: true)
        : new(dungeon, map.IsChallengeDungeon ? null : (GameDifficulty)map.CurrentDifficulty, map.CurrentRoomIndex, map.GetLastRoomIndex);

    /// <summary>Leaves the run and forfeits its loot, unless it is won. The very first run cannot be left.</summary>
    private void Exit()
    {
        // A won run asks nothing and does not pass through Leave, so GiveUp is not called; the
        // loader takes the hero out by the end portal at once.
        if (_enemies is { IsRunWon: true })
        {
            CloseWindow();
            _loader?.ReachEndPortal(left: true, delay: 0);
        }
        else if (_tutorialService is null || _tutorialService.Tutorial.ForestTutorialPart.IsDone())
            Ask("ui/game_pause_exit", Dialog.ResultType.YesOrNo, "ui/yes", Leave);
        else
            Ask("ui/game_pause_exit_tutorial", Dialog.ResultType.OK, "ui/ok", null);
    }

    /// <summary>
    /// The title's key is made from the question's: "ui/game_pause_exit" also needs
    /// "ui/game_pause_exit_title". Only a question with something to do on yes marks its positive
    /// button as the one that loses something.
    /// </summary>
    private void Ask(string question, Dialog.ResultType type, string answer, Action? onYes) => _windowManager.OpenDialog(
        Localization.Get(question), type, onYes, null, Localization.Get(answer), Localization.Get("ui/no"), Localization.Get($"{question}_title"),
        loses: onYes is null ? null : Dialog.ButtonType.Positive);

    private void Leave()
    {
        _adventureService?.GiveUp();
        _loadScene.Load();
    }

    private void ClickToPowerup(int index, SceneObject entry)
    {
        if (!_powerupDetailController.Exists())
            return;
        // The detail window is given its power-up and the entry before it opens. The index must
        // lie within the present list.
        _powerupDetailController.SetPowerup(Powerups.Value[index]);
        _powerupDetailController.SetDestination(entry);
        _windowManager.OpenWithouthCloseFocussed(Windows.PowerupDetail);
    }

    private void ClickToCurse(int index, SceneObject entry)
    {
        if (!_gainCurseController.Exists())
            return;
        _gainCurseController.SetCurse(Curses.Value[index]);
        _gainCurseController.SetDestinations(from: entry, to: entry);
        _windowManager.OpenWithouthCloseFocussed(Windows.GainCurse);
    }
}
