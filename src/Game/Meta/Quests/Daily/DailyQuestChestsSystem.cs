using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>The quest points of the day and the five chests that they open. The screen that opens a chest hands out its reward.</summary>
internal sealed class DailyQuestChestsSystem
{
    public const int MaxPoints = 150;

    private const int SmallChestItemID = 107, GreatChestItemID = 108;

    private static readonly int[] Thresholds = [30, 60, 90, 120, MaxPoints];

    private readonly List<ProductPackData> _chestRewards;
    private readonly DailyLoginService _dailyLoginService;
    private DateTime _generatedDate;

    public DailyQuestChestsSystem(
        DailyQuestChestsSaveData? saved, List<ProductPackData> chestRewards, ProductService productService, DailyLoginService dailyLoginService,
        ItemService itemService)
    {
        _chestRewards = chestRewards;
        _dailyLoginService = dailyLoginService;
        _generatedDate = saved?.GeneratedDate ?? DateTime.MinValue;
        Chests.Value = [.. Thresholds.Select(CreateChest)];
        SetPoints(saved?.Points ?? 0);

        productService.OnProductCountChanged += HandleProductCountChanged;

        DailyQuestChest CreateChest(int points, int index)
        {
            var item = itemService.CreateItem(points < MaxPoints ? SmallChestItemID : GreatChestItemID, 1, 0, ItemRarity.Common)!;
            return new DailyQuestChest(index, points, item) { Opened = { Value = saved?.OpenedChests.Contains(index) ?? false } };
        }
    }

    /// <summary>Passes the chest's index.</summary>
    public event Action<int>? OnChestOpened;

    /// <summary>Passes the index of a chest that was ready, but not opened before its day ended.</summary>
    public event Action<int>? OnChestLeft;

    /// <summary>Passes the points that were added.</summary>
    public event Action<int>? OnAddPoints;

    public event Action? OnChanged;

    /// <summary>Points keep counting beyond the last chest.</summary>
    public ObservableProperty<int> Points { get; } = new();

    /// <summary>0 to 1.</summary>
    public ObservableProperty<float> Progress { get; } = new();

    public ObservableProperty<List<DailyQuestChest>> Chests { get; } = new();

    public bool AnyChestWaitingForOpen => Chests.Value.Exists(chest => chest.ReadyToOpen.Value);

    /// <summary>The quests have closed before: points for yesterday's still open yesterday's chests.</summary>
    public void Initialize()
    {
        _dailyLoginService.OnLastLoginDateChanged += ResetOnNewDay;
        ResetOnNewDay();
    }

    public DailyQuestChestsSaveData GetSaveData() => new()
    {
        Points = Points.Value,
        OpenedChests = [.. Chests.Value.Where(chest => chest.Opened.Value).Select(chest => chest.Index)],
        GeneratedDate = _generatedDate,
    };

    /// <summary>Null for a chest without a pack.</summary>
    public ProductPackData? GetReward(int index) => _chestRewards.ElementAtOrDefault(index);

    public bool CanOpen(int index) => Chests.Value[index].ReadyToOpen.Value;

    public void Open(int index)
    {
        var chest = Chests.Value[index];
        chest.ReadyToOpen.Value = false;
        chest.Opened.Value = true;
        OnChestOpened?.Invoke(index);
        OnChanged?.Invoke();
    }

    public void AddPoints(int points)
    {
        SetPoints(Points.Value + points);
        OnAddPoints?.Invoke(points);
    }

    /// <summary>A chest that is ready stays so, also when the points fall.</summary>
    public void SetPoints(int points)
    {
        Points.Value = points;
        Progress.Value = Math.Clamp((float)points / MaxPoints, 0, 1);
        foreach (var chest in Chests.Value.Where(chest => !chest.Opened.Value && chest.Points <= points))
            chest.ReadyToOpen.Value = true;
        OnChanged?.Invoke();
    }

    public void Reset()
    {
        foreach (var chest in Chests.Value.FindAll(chest => chest.ReadyToOpen.Value))
            OnChestLeft?.Invoke(chest.Index);

        // before the points: their listeners must not find yesterday's chests ready
        foreach (var chest in Chests.Value)
        {
            chest.Opened.Value = false;
            chest.ReadyToOpen.Value = false;
        }

        SetPoints(0);
        _generatedDate = Clock.UtcNow.Date;
        SaveSystem.Save();
    }

    /// <summary>A clock that was set back is no new day: the quests stay claimed, so their points and chests have to stay too.</summary>
    private void ResetOnNewDay()
    {
        if (_generatedDate < _dailyLoginService.LastLoginDate)
            Reset();
    }

    private void HandleProductCountChanged(ProductCountChangeArgs change)
    {
        if (change.ProductID == ProductID.XPQuest && change.To > change.From)
            AddPoints(change.To - change.From);
    }
}
