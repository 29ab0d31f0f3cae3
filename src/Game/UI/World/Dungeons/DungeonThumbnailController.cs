using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One dungeon at one difficulty: how far the player came there, or what keeps it locked.</summary>
internal sealed class DungeonThumbnailController : BaseController
{
    /// <summary>Heroes that are so many levels behind do well in challenges, as equipment helps them.</summary>
    private const int HeroLag = 2;

    /// <summary>In a long night altars ask nothing, so half of the level will do at first. Each won night asks for so many more, for a while.</summary>
    private const int HarderNight = 2, HarderNights = 3;

    internal SpriteStorage? _dungeonSprites;

    [Inject] internal DungeonService _dungeonService = null!;
    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;
    [Inject] internal HeroService _heroes = null!;

    /// <summary>Keys of texts. The last one names the dungeon that has to be finished first.</summary>
    public readonly ObservableProperty<string> DungeonName = new() { Value = "" }, DungeonDescription = new() { Value = "" },
        PreviousDungeonName = new() { Value = "" };

    public readonly ObservableProperty<Sprite?> DungeonThumbnail = new();

    public readonly ObservableProperty<int> ReachedRoomIndex = new(), RoomsCount = new(), ReachedWaveIndex = new(), WavesCount = new();

    /// <summary>Seconds of the shortest night that he has won with as many waves as the next one has; 0 for none.</summary>
    public readonly ObservableProperty<int> ShortestNight = new();

    /// <summary>In percent.</summary>
    public readonly ObservableProperty<int> Completed = new();

    /// <summary>Counted from 0. The account's level for a dungeon, whose hint shows while it is below; the hero's for a challenge.</summary>
    public readonly ObservableProperty<int> RecommendedLevel = new();

    public readonly ObservableProperty<bool> Locked = new(), ShowRecommendedLevel = new(), ShowWavesInsteadOfRooms = new();

    /// <summary>A night that suits any hero of a grown guild: no level would tell him anything.</summary>
    public readonly ObservableProperty<bool> SuitsHero = new();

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
        Listen((Hero _) => UpdateRecomendedLevel(), h => _heroes.OnHeroUpgraded += h, h => _heroes.OnHeroUpgraded -= h);
        Listen(_heroes.SelectedHero, _ => UpdateRecomendedLevel());
    }

    private void HandleLevelUp(int level, List<ProductStack> rewards) => UpdateRecomendedLevel(level, _dungeonService.CurrentDifficulty.Value);

    private void UpdateDifficultyValues(int difficulty)
    {
        if (_dungeonData is not { } dungeon || dungeon.Difficulties?.ElementAtOrDefault(difficulty) is not { } row)
            return;
        (RoomsCount.Value, WavesCount.Value) = (row.Rooms, _dungeonService.GetWavesCount(dungeon, difficulty));
        ReachedRoomIndex.Value = _dungeonService.GetReachedDungeonRoomIndex(dungeon.ID, difficulty);
        ReachedWaveIndex.Value = _dungeonService.GetReachedDungeonWaveIndex(dungeon.ID, difficulty);
        ShortestNight.Value = dungeon.Survivor ? _dungeonService.GetShortestNight(dungeon.ID, WavesCount.Value) ?? 0 : 0;
        Completed.Value = (int)MathF.Ceiling((float)ReachedRoomIndex.Value / row.Rooms * 100);
        Locked.Value = _dungeonService.IsLocked(dungeon, difficulty);
        UpdateRecomendedLevel(_levelSystem.CurrentLevel, difficulty);
        PreviousDungeonName.Value = _dungeonService.GetDungeonBefore(dungeon)?.Name ?? "";
    }

    private void UpdateRecomendedLevel() => UpdateRecomendedLevel(_levelSystem.CurrentLevel, _dungeonService.CurrentDifficulty.Value);

    /// <summary>The creatures of a challenge have the account's level, so what counts there is the hero's: he may lag behind a little.</summary>
    private void UpdateRecomendedLevel(int level, int difficulty)
    {
        if (_dungeonData is not { } dungeon)
            return;
        var isChallenge = dungeon is ChallengeDungeonData;
        var won = _dungeonService.GetDungeonFinishedCount(dungeon.ID, isChallenge ? dungeon.MinDifficulty : difficulty);
        RecommendedLevel.Value = dungeon.Survivor ? level / 2 + HarderNight * Math.Min(won, HarderNights)
            : isChallenge ? level : _dungeonService.GetRecommendedLevel(dungeon.ID, difficulty);
        var reached = isChallenge ? _heroes.GetHeroLevel(_heroes.SelectedHeroID) + HeroLag : level;
        ShowRecommendedLevel.Value = !Locked.Value && reached < RecommendedLevel.Value;
        SuitsHero.Value = dungeon.Survivor && !ShowRecommendedLevel.Value && _dungeonService.GetHighestDifficulty(level) >= (int)GameDifficulty.Hard;
    }
}
