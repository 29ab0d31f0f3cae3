using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>What the activity asks for, and the time that it has left. All values are the last activity's own, and null before the first.</summary>
internal sealed class RoomActivityLifetimeController : BaseController
{
    [Inject] internal MapRoomActivityModule? _activityModule;

    public ObservableProperty<float>? Time { get; private set; }

    public ObservableProperty<float>? Progress { get; private set; }

    /// <summary>A text key.</summary>
    public string? Goal { get; private set; }

    protected override void Initialize()
    {
        if (_activityModule is { } module)
            Listen(module.RoomActivityController, RoomActivityController_OnValueChanged);
    }

    private void RoomActivityController_OnValueChanged(MapRoomActivityController? activity)
    {
        if (activity is null)
            return;
        Time = activity.RemainingLifetime;
        Progress = activity.LifetimeProgress;
        Goal = activity.Info?.Description;
    }
}
