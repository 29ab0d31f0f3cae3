/*
 * Holds a pause context that is registered and paused while the component is active.
 */
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Pauses the game for as long as it is on.</summary>
internal sealed class TimeScaleModifier : Component, IPauseContextProvider
{
    public PauseContext PauseContext { get; } = new();

    protected override void WhenActive()
    {
        if (PauseController.IsCreated)
            PauseController.Instance.RegisterPauseContext(this);
        PauseContext.Paused.Value = true;
    }

    protected override void WhenInactive()
    {
        // Cleared before unregistering, the reverse of WhenActive, so the context is no longer
        // paused when it leaves the controller.
        PauseContext.Paused.Value = false;
        if (PauseController.IsCreated)
            PauseController.Instance.UnregisterPauseContext(this);
    }
}
