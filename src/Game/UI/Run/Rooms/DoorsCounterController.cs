using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Which room the hero is in, and which is the last. The entrance is 0.</summary>
internal sealed class DoorsCounterController : BaseController
{
    [Inject] internal MapDataModule? _mapDataModule;

    public ObservableProperty<int> Current { get; } = new();

    public ObservableProperty<int> Max { get; } = new();

    protected override void Initialize()
    {
        Listen(UpdateValues, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Max.Value = _mapDataModule?.GetLastRoomIndex ?? 0;
        UpdateValues();
    }

    private void UpdateValues() => Current.Value = _mapDataModule?.CurrentRoomIndex ?? 0;
}
