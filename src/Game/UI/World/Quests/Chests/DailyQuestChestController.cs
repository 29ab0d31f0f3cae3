using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One chest on the track of the daily quests. Until it is ready, a press tells what is in it.</summary>
internal sealed class DailyQuestChestController : BaseController
{
    /// <summary>The chest's picture on the track; chests that look different may share one item.</summary>
    internal Sprite? _picture;

    [Inject] internal DailyQuestChestsSystem _chestsSystem = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal DailyQuestChestsController _chestsController = null!;
    [Controller] internal ChestContentController _chestContentController = null!;

    private readonly Subscriptions _chestSubscriptions = new();
    private DailyQuestChest? _data;

    /// <summary>The points needed to open it.</summary>
    public ObservableProperty<int> Points { get; } = new();

    public ObservableProperty<bool> ReadyToClaim { get; } = new();

    public ObservableProperty<bool> Claimed { get; } = new();

    public Action OpenCommand => Open;

    public void SetData(DailyQuestChest? chest)
    {
        _chestSubscriptions.End();
        _data = chest;
        if (chest is null)
            return;
        Points.Value = chest.Points;
        ReadyToClaim.Value = chest.ReadyToOpen.Value;
        Claimed.Value = chest.Opened.Value;
        _chestSubscriptions.Add(chest.ReadyToOpen, ready => ReadyToClaim.Value = ready);
        _chestSubscriptions.Add(chest.Opened, opened => Claimed.Value = opened);
    }

    protected override void Deinitialize() => SetData(null);

    private void Open()
    {
        if (_data is not { } chest || Claimed.Value)
            return;
        if (_chestsSystem.CanOpen(chest.Index))
        {
            _chestsController.Open(chest);
            return;
        }

        _chestContentController.SetData(chest.Chest, _chestsSystem.GetReward(chest.Index)?.GetRawProducts() ?? [], _picture);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.ChestContent);
    }
}
