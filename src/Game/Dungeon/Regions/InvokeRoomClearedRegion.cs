using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>In a room without creatures: the doors open when the hero comes here.</summary>
internal sealed class InvokeRoomClearedRegion : PlayerCharacterRegion
{
    [Inject] internal MapEventsModule _mapEventsModule = null!;

    protected override void OnEnter(PlayerCharacter visitor)
    {
        base.OnEnter(visitor);
        _mapEventsModule.InvokeRoomCleared();
    }
}
