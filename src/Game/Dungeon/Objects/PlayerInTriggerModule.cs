using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Calls its actions when the hero comes near the object and when he leaves. Shares its object with the trigger.</summary>
internal sealed class PlayerInTriggerModule : BaseModule
{
    public Action? OnPlayerEnter { get; set; }
    public Action? OnPlayerExit { get; set; }

    protected override void WhenEntered(Collider collider)
    {
        if (collider.Object.Tag == Tags.Player)
            OnPlayerEnter?.Invoke();
    }

    protected override void WhenLeft(Collider collider)
    {
        if (collider.Object.Tag == Tags.Player)
            OnPlayerExit?.Invoke();
    }
}
