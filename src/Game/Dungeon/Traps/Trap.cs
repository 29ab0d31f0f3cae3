using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>A hazard of a room, made of modules. They start when the room is prepared and are never sent <see cref="BaseModule.Play"/>.</summary>
internal sealed class Trap : Component
{
    private ModulesController? _modulesController;

    /// <summary>The controller on the trap's own object.</summary>
    public ModulesController Controller => _modulesController ??= Object.Get<ModulesController>()!;

    protected override void WhenCreated()
    {
        Controller.Initialize(new DIContainer(Workflow.Instance.DIContainer));
        MapEventsModule.OnRoomPrepared += Controller.RoundStarted;
        if (MapEventsModule.IsRoomPrepared)
            Controller.RoundStarted();
    }

    protected override void WhenDestroyed()
    {
        Controller.Deinitialize();
        MapEventsModule.OnRoomPrepared -= Controller.RoundStarted;
    }
}
