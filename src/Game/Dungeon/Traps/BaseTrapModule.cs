using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>A part of a trap that stops when the room is cleared.</summary>
internal abstract class BaseTrapModule : BaseModule
{
    public override void Initialize()
    {
        base.Initialize();
        MapEventsModule.OnRoomCleared += HandleRoomCleared;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        MapEventsModule.OnRoomCleared -= HandleRoomCleared;
    }

    protected abstract void HandleRoomCleared();
}
