using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One dungeon at one difficulty: how far the player came there, or what keeps it locked.</summary>
internal sealed class DungeonThumbnailController : BaseController
{
    internal SpriteStorage? _dungeonSprites;

    [Inject] internal DungeonService _dungeonService = null!;
    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;

    /// <summary>Keys of texts. The last one names the dungeon that has to be finished first.</summary>
    public readonly ObservableProperty<string> DungeonName = new() { Value = "" }, DungeonDescription = new() { Value = "" },
        PreviousDungeonName = new() { Value = "" };

    public readonly ObservableProperty<Sprite?> DungeonThumbnail = new();

    public readonly ObservableProperty<int> ReachedRoomIndex = new(), RoomsCount = new(), ReachedWaveIndex = new(), WavesCount = new();

    /// <summary>In percent.</summary>
    public readonly ObservableProperty<int> Completed = new();

    /// <summary>An account level, counted from 0; shown while the account is below it.</summary>
    public readonly ObservableProperty<int> RecommendedLevel = new();

    public readonly ObservableProperty<bool> Locked = new(), ShowRecommendedLevel = new(), ShowWavesInsteadOfRooms = new();

    private DungeonData? _dungeonData;

    public void SetData(DungeonData? dungeon)
    {
        Preinitialize();
        _dungeonData = dungeon;
        if (dungeon is null)
            return;
        DungeonName.Value = dungeon.Name;
        DungeonDescription.Value = dungeon.Description;
        DungeonThumbnail.Value = _dungeonSprites?.Get(dungeon.ID);
        ShowWavesInsteadOfRooms.Value = dungeon.Survivor;
        UpdateDifficultyValues(dungeon is ChallengeDungeonData ? dungeon.MinDifficulty : _dungeonService.CurrentDifficulty.Value);
    }

    protected override void Initialize()
    {
        Listen(_dungeonService.CurrentDifficulty, UpdateDifficultyValues);
        Listen(HandleLevelUp, h => _levelSystem.OnLevelUp += h, h => _levelSystem.OnLevelUp -= h);
    }

    private void HandleLevelUp(int level, List<ProductStack> rewards) => UpdateRecomendedLevel(level, _dungeonService.CurrentDifficulty.Value);

    private void UpdateDifficultyValues(int difficulty)
    {
        if (_dungeonData is not { } dungeon || dungeon.Difficulties?.ElementAtOrDefault(difficulty) is not { } row)
            return;
        (RoomsCount.Value, WavesCount.Value) = (row.Rooms, row.Waves);
        ReachedRoomIndex.Value = _dungeonService.GetReachedDungeonRoomIndex(dungeon.ID, difficulty);
        ReachedWaveIndex.Value = _dungeonService.GetReachedDungeonWaveIndex(dungeon.ID, difficulty);
        Completed.Value = (int)MathF.Ceiling((float)ReachedRoomIndex.Value / row.Rooms * 100);
        Locked.Value = _dungeonService.IsLocked(dungeon, difficulty);
        UpdateRecomendedLevel(_levelSystem.CurrentLevel, difficulty);
        PreviousDungeonName.Value = _dungeonService.GetDungeonBefore(dungeon)?.Name ?? "";
    }

    /// <summary>The creatures of a challenge are as strong as the account asks for.</summary>
    private void UpdateRecomendedLevel(int level, int difficulty)
    {
        if (_dungeonData is not { } dungeon)
            return;
        RecommendedLevel.Value = dungeon is ChallengeDungeonData ? level : _dungeonService.GetRecommendedLevel(dungeon.ID, difficulty);
        ShowRecommendedLevel.Value = !Locked.Value && level < RecommendedLevel.Value;
    }
}
