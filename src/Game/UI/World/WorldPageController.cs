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

    /// <summary>The players' meeting place; nothing opens without one.</summary>
    internal string? _communityLink;

    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal DungeonService _dungeonService = null!;
    [Inject] internal AdventureService _adventureService = null!;

    private bool _starting;

    /// <summary>The service's own property.</summary>
    public ObservableProperty<DungeonData?> Dungeon { get; private set; } = new();

    public void Open(string window) => _windowManager.Open(window);

    public void OpenCommunity() => Host.OpenLink(_communityLink);

    /// <summary>A locked dungeon does nothing. One press makes one run, however long the screen takes to darken.</summary>
    public void Play()
    {
        if (_starting || _dungeonService.CurrentDungeon.Value is not { } dungeon || !_dungeonService.CanPlay(dungeon.ID, _dungeonService.CurrentDifficulty.Value))
            return;
        _starting = true;
        _playSound?.Play();
        Run(Start(dungeon));
    }

    protected override void Initialize() => Dungeon = _dungeonService.CurrentDungeon;

    private IEnumerator Start(DungeonData dungeon)
    {
        yield return null;
        var boosters = _dungeonService.GetCurrentDungeonDifficultyData?.GetBoosters();
        _adventureService.CreateAdventure(dungeon, _dungeonService.CurrentDifficulty.Value, boosters);
        _loadGameScene.Load();
    }
}
