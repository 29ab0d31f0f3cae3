using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>A part of a trap that stops when the room is cleared.</summary>
internal abstract class BaseTrapModule : BaseModule
{
    public override void Initialize()
    {
        base.Initialize();
        Listen(HandleRoomCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    protected abstract void HandleRoomCleared();
}
