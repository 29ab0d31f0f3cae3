using System.Diagnostics.CodeAnalysis;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.Dungeon;

/// <summary>Which challenge dungeons the account has opened, how often each was entered today, and what the next entry costs.</summary>
internal sealed class ChallengeDungeonService : IDisposable
{
    private readonly List<ChallengeDungeonData> _dungeons;
    private readonly Dictionary<int, ChallengeDungeonEntriesData> _dungeonEntries = [];
    private readonly DungeonShops _shopServices;
    private readonly LevelSystem _levelSystem;
    private readonly ProductService _productService;
    private readonly TimeService _timeService;

    public ChallengeDungeonService(
        List<ChallengeDungeonData> dungeons,
        List<ChallengeDungeonEntriesData>? entries,
        DungeonShops shopServices,
        LevelSystem levelSystem,
        ProductService productService,
        TimeService timeService)
    {
        (_dungeons, _shopServices, _levelSystem, _productService, _timeService) = (dungeons, shopServices, levelSystem, productService, timeService);
        entries?.ForEach(record => _dungeonEntries[record.DungeonID] = record);
        dungeons.ForEach(ValidateEntries);
        productService.OnProductCountChanged += HandleProducts;
        levelSystem.OnLevelUp += HandleLevelUp;
        UpdateActiveDungeons();
    }

    /// <summary>Raised when the dungeon's entries were renewed, or the player's amount of its price changed.</summary>
    public event Action<ChallengeDungeonData>? OnChanged;

    public ObservableProperty<List<ChallengeDungeonData>> ActiveDungeons { get; } = new() { Value = [] };

    public List<ChallengeDungeonEntriesData> GetEntries() => [.. _dungeonEntries.Values];

    /// <summary>The entries that are used up.</summary>
    public int GetEntries(ChallengeDungeonData dungeon) => _dungeonEntries.GetValueOrDefault(dungeon.ID)?.EntriesCount ?? 0;

    /// <summary>Null for most levels.</summary>
    public ChallengeDungeonData? OpeningAt(int accountLevel) => _dungeons.Find(dungeon => dungeon.UnlockAtLevel == accountLevel);

    public bool CanOpenShop(ChallengeDungeonData dungeon) => dungeon.IsShopAvailable;

    public bool TryGetShopService(int shopID, [NotNullWhen(true)] out DungeonShopService? shop) => (shop = _shopServices.GetShop(shopID)) is not null;

    public bool AnyAvailableEnter(ChallengeDungeonData dungeon) => dungeon.EntriesLimit == 0 || GetEntries(dungeon) < dungeon.EntriesLimit;

    public bool AnyFreeEnter(ChallengeDungeonData dungeon) => GetEntries(dungeon) < dungeon.FreeEntries;

    /// <summary>Null for a free entry. A player who owns the alternative price pays that.</summary>
    public ProductStack? GetEnterCosts(ChallengeDungeonData dungeon) => dungeon switch
    {
        _ when AnyFreeEnter(dungeon) => null,
        { EnterAlternativePrice: { } alternative } when _productService.CanPay(alternative) => alternative,
        _ => dungeon.EnterPrice ?? dungeon.EnterAlternativePrice,
    };

    public bool CanEnter(ChallengeDungeonData dungeon, bool onlyFreeOrAlternativePrice = false)
    {
        if (!AnyAvailableEnter(dungeon))
            return false;
        if (GetEnterCosts(dungeon) is not { } cost)
            return true;
        return _productService.CanPay(cost) && (!onlyFreeOrAlternativePrice || cost.ProductID == dungeon.EnterAlternativePrice?.ProductID);
    }

    /// <summary>Counts an entry without asking <see cref="CanEnter"/>. The run that follows saves it.</summary>
    public void EnterDungeon(ChallengeDungeonData dungeon, bool enterPaymet)
    {
        if (enterPaymet && GetEnterCosts(dungeon) is { } cost)
            _productService.RemoveProduct(cost);
        if (!_dungeonEntries.TryGetValue(dungeon.ID, out var record))
            _dungeonEntries[dungeon.ID] = record = new ChallengeDungeonEntriesData { DungeonID = dungeon.ID };
        record.EntriesCount++;

        // never backwards: a day that comes a second time, after the clock was set back, brings no new entries
        if (_timeService.GetCurrentTime() > record.LastEnter)
            record.LastEnter = _timeService.GetCurrentTime();
    }

    /// <summary>Every reset interval is treated as daily.</summary>
    public DateTime GetStartOfCountdown() => _timeService.GetNextDailyReset().AddDays(-1);

    /// <summary>Null for a dungeon whose entries are renewed only when the game starts.</summary>
    public DateTime? GetEndOfCountdown(ChallengeDungeonData dungeon) => dungeon.Reset == DungeonResetInterval.Never ? null : _timeService.GetNextDailyReset();

    public void Dispose()
    {
        _productService.OnProductCountChanged -= HandleProducts;
        _levelSystem.OnLevelUp -= HandleLevelUp;
    }

    private void UpdateActiveDungeons() => ActiveDungeons.Value = _dungeons.FindAll(dungeon => dungeon.UnlockAtLevel <= _levelSystem.CurrentLevel);

    private void ValidateEntries(ChallengeDungeonData dungeon)
    {
        if (_dungeonEntries.TryGetValue(dungeon.ID, out var record) && record.LastEnter < GetStartOfCountdown())
            record.EntriesCount = 0;
        if (GetEndOfCountdown(dungeon) is { } end)
            _timeService.InvokeAt(end, () => ValidateEntries(dungeon));
        OnChanged?.Invoke(dungeon);
    }

    private void HandleLevelUp(int level, List<ProductStack> rewards) => UpdateActiveDungeons();

    private void HandleProducts(ProductCountChangeArgs change)
    {
        foreach (var dungeon in _dungeons)
            if (dungeon.EnterProductID == change.ProductID || dungeon.EnterAltProductID == change.ProductID)
                OnChanged?.Invoke(dungeon);
    }
}
