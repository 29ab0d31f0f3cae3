using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Does what is bound to it when the hero comes near the thing, and when he leaves. Stands on its trigger.</summary>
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
