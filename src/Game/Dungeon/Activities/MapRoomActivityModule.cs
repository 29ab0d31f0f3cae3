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
        MapEventsModule.OnRoomCreated += FindActivity;
        Workflow.Instance.DIContainer.Set(this);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        MapEventsModule.OnRoomCreated -= FindActivity;
    }

    private void FindActivity() => RoomActivityController.Value = World.First<MapRoomActivityController>();
}
