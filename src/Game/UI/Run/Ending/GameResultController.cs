using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Ends a run, won or lost: notes how far it came and brings home all that was found.</summary>
internal sealed class GameResultController : BaseController
{
    public const string AboutInsignia = "ui/loot_insignia";

    /// <summary>Loads the town.</summary>
    internal required LoadScene _loadScene;

    [Inject(DIConstants.Player)] internal BonusesModule? _bonusesModule;
    [Inject] internal DungeonInventory? _dungeonInventory;
    [Inject] internal CollectItemsModule? _collecting;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal UserProfileService _userProfileService = null!;
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal GearAdviser _adviser = null!;
    [Inject] internal TutorialService? _tutorialService;
    [Inject] internal RateAppService? _rateAppService;
    [Inject] internal AdventureService _adventureService = null!;
    [Inject] internal DungeonService _dungeonService = null!;
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal TownTalk? _townTalk;
    [Inject] internal DailyShopService? _dailyShop;
    [Controller] internal NightRecordController? _record;

    private bool _isFinished;
    private float _clearedAt;

    static GameResultController() => Statics.OnReset(() => OnGameResultShown = null);

    /// <summary>Passes whether the run was lost. Its record still exists.</summary>
    public static event Action<bool>? OnGameResultShown;

    public ObservableProperty<bool> GameOver { get; } = new();

    /// <summary>What was brought home: a new hero first, then what only a night gives, then the rarest.</summary>
    public ObservableProperty<List<ProductStack>> Products { get; } = new() { Value = [] };

    /// <summary>Something that the hero has brought home is better than what he wears.</summary>
    public ObservableProperty<bool> FoundBetter { get; } = new();

    /// <summary>He brings home his first insignia and has nothing else to read, so he is told what they are for.</summary>
    public bool ExplainsInsignia { get; private set; }

    /// <summary>The difficulty that nobody could choose before this run was won.</summary>
    public DungeonDifficultyInfoData? OpenedDifficulty { get; private set; }

    /// <summary>How many waves of a night came, of how many, and the most that ever came; null after any other run.</summary>
    public (int Waves, int Of, int Best)? Night { get; private set; }

    /// <summary>How many seconds a won night has lasted, and the shortest one as long; null after any other run, and after an interrupted one.</summary>
    public (int Seconds, int Best)? WonNight { get; private set; }

    /// <summary>He came farther in a long night than ever, or was faster.</summary>
    public bool IsRecord => Night is { Waves: var waves } && _record?.IsBeatenBy(waves, WonNight?.Seconds) == true;

    /// <summary>He fell in gear that he has long outgrown.</summary>
    public bool IsGearBehind => GameOver.Value && _adviser.IsGearBehind();

    /// <summary>This and the next three: the account's level and progress before the run and after it.</summary>
    public int LevelFrom { get; private set; }

    public int LevelTo { get; private set; }

    public float XpProgressFrom { get; private set; }

    public float XpProgressTo { get; private set; }

    public Action? ClaimClickCommand { get; private set; }

    public Action WearBestCommand => WearBest;

    /// <summary>A hero may die in the moment in which the map ends; only the first end counts.</summary>
    public void FinishMap(bool gameOver)
    {
        if (_isFinished)
            return;
        _isFinished = true;
        OnGameResultShown?.Invoke(gameOver);
        var run = _adventureService.Data;
        if (run is not null)
            NoteProgress(run, gameOver);
        _rateAppService?.SuccessfullyFinishedDungeon = !gameOver;
        _tutorialService?.Tutorial.ForestTutorialPart.Done = true;
        _adventureService.ClearAdventure();
        _dailyShop?.Restock();
        GameOver.Value = gameOver;

        var account = _userProfileService.LevelSystem;
        (LevelFrom, XpProgressFrom) = (account.CurrentLevel, account.Progress);
        _collecting?.CollectTreasure();
        TransferInventory(out _, out _);
        if (run is not null)
            TellTheTown(run, gameOver);
        (LevelTo, XpProgressTo) = (Math.Max(LevelFrom, account.AvailableLevel), account.ProgressOfAvailableLevel);
        // who has never put anything on learns in the town how that is done
        FoundBetter.Value = _tutorialService?.Tutorial.EquipTutorialPart.IsDone() == true && _adviser.FindNext().Any();
        _windowManager.Open(Windows.GameResult);
    }

    public bool IsWorn(ProductStack piece) =>
        _adviser.Worn.Any(item => (item.ID, item.Rarity, item.Level) == (piece.ProductID, piece.Rarity, piece.Level));

    /// <summary>Moves what the hero carries into the profile and saves it.</summary>
    /// <param name="xp">The account experience gained.</param>
    public void TransferInventory(out int xp, out List<ProductStack> items)
    {
        var found = _dungeonInventory?.GetAll() ?? [];
        xp = found.Find(stack => stack.ProductID == ProductID.XPDungeon)?.Count ?? 0;
        if (xp > 0)
            _userProfileService.LevelSystem.AddExperiences(xp);

        found.RemoveAll(stack => _productService.IsInGameProduct(stack.ProductID));
        ConvertSkulls(found);
        found.ForEach(_inventoryService.Grant);
        ExplainsInsignia = !GameOver.Value && OpenedDifficulty is null && Night is null && GuaranteedRandom.TimesTaught(AboutInsignia) == 0
            && !HintService.IsGuildPractised && found.Exists(stack => _productService.IsMaterial(stack.ProductID));
        if (ExplainsInsignia)
            GuaranteedRandom.Teach(AboutInsignia);
        SaveSystem.Save(invokeCloudSave: true);
        items =
        [
            .. found.OrderByDescending(stack => stack.ProductID == ProductID.SurvivorPerkCurrency)
                .ThenByDescending(stack => stack.Rarity).ThenByDescending(stack => stack.ProductID),
        ];
        Products.Value = _heroService.ShowHeroesFirst(items.FindAll(stack => stack.Count > 0), areOwned: true);
    }

    protected override void Initialize()
    {
        ClaimClickCommand = _loadScene.Load;
        Listen(NoteMorning, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen(MapEventsModule_OnMapFinished, h => MapEventsModule.OnMapFinished += h, h => MapEventsModule.OnMapFinished -= h);
    }

    private void WearBest()
    {
        _adviser.WearBest();
        FoundBetter.Value = false;
        SaveSystem.Save();
    }

    private void NoteMorning() => _clearedAt = Clock.Time;

    private void MapEventsModule_OnMapFinished() => FinishMap(gameOver: false);

    /// <summary>A lost run came as far as the room before the one in which the hero died.</summary>
    private void NoteProgress(AdventureData run, bool gameOver)
    {
        var room = Math.Max(0, (_mapDataModule?.CurrentRoomIndex ?? 0) - (gameOver ? 1 : 0));
        var (next, couldChoose) = (run.Difficulty + 1, CanChoose(run.Difficulty + 1));
        _dungeonService.SetReachedRoom(run.DungeonID, run.Difficulty, room);
        if (_dungeonService.GetDungeon(run.DungeonID) is { Survivor: true } && World.First<WaveEnemySpawner>() is { Night: not null } waves)
            Night = (waves.WavesBegun, waves.WavesCount, _dungeonService.GetReachedDungeonWaveIndex(run.DungeonID, run.Difficulty));
        OpenedDifficulty = !couldChoose && CanChoose(next) ? _dungeonService.DungeonDifficultiesInfo[next] : null;
        if (gameOver)
            return;
        _dungeonService.IncreaseDungeonFinished(run.DungeonID, run.Difficulty);
        if (Night is not null && World.First<WaveEnemySpawner>()?.BeganAt is { } began)
        {
            var seconds = (int)(_clearedAt - began);
            WonNight = (seconds, _dungeonService.NoteNight(run.DungeonID, Night.Value.Of, seconds));
        }


        // a challenge is won beside the campaign, whose next dungeon may still be locked
        if (run.DungeonID == _dungeonService.CurrentDungeon.Value?.ID && _dungeonService.GetDungeonFinishedCount(run.DungeonID, run.Difficulty) == 1)
            _dungeonService.SelectNextDungeon();
    }

    private bool CanChoose(int difficulty) => _dungeonService.IsDifficultyAvailable(difficulty, _userProfileService.LevelSystem.CurrentLevel);

    private void TellTheTown(AdventureData run, bool gameOver)
    {
        var best = Products.Value.Find(stack => _productService.IsEquip(stack.ProductID))?.Rarity ?? ItemRarity.Common;
        var litLamp = !gameOver && run.Difficulty == 0 && _dungeonService.GetDungeonFinishedCount(run.DungeonID, 0) == 1;
        var fellToBoss = gameOver && _mapDataModule?.CurrentRoom is { Boss: true };
        var foundTreasure = best >= ItemRarity.Rare && _inventoryService.Equipments.Value.Count(item => item.Rarity >= best) == 1;
        _townTalk?.News = new Homecoming(run.DungeonID, !gameOver, litLamp, fellToBoss, foundTreasure, OpenedDifficulty is not null);
    }

    /// <summary>Some heroes get coins for the skulls that are left over.</summary>
    private void ConvertSkulls(List<ProductStack> found)
    {
        var coinsEach = _bonusesModule?.GetBonusValue(BonusType.ConvertSkullsToCoins) ?? 0;
        if (coinsEach <= 0 || _dungeonInventory is not { } inventory)
            return;
        var coins = (int)(coinsEach * inventory.CommonProductCount(ProductID.Skull));
        if (found.Find(stack => stack.ProductID == ProductID.Coins) is { } purse)
            purse.Count += coins;
        else
            found.Add(new ProductStack(ProductID.Coins, coins));
    }
}
