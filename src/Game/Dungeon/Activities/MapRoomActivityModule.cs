using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Tells the heads-up display of the room's activity.</summary>
internal sealed class MapRoomActivityModule : BaseModule
{
    /// <summary>Null in a room without an activity.</summary>
    public ObservableProperty<MapRoomActivityController?> RoomActivityController { get; } = new();

    public override void Initialize()
    {
        base.Initialize();
        Listen(FindActivity, h => MapEventsModule.OnRoomCreated += h, h => MapEventsModule.OnRoomCreated -= h);
        Workflow.Instance.DIContainer.Set(this);
    }

    private void FindActivity() => RoomActivityController.Value = World.First<MapRoomActivityController>();
}
