namespace Quendal.Core;

/// <summary>Game time stands still while the game is paused.</summary>
internal sealed class TimeScalePausable : IPausable
{
    public TimeScalePausable() => PauseController.Instance.RegisterPausable(this);

    public void Pause() => Clock.Scale = 0;

    public void Unpause() => Clock.Scale = PauseController.IsCreated ? PauseController.Instance.UnpausedTimeScale : 1;

    /// <summary>The speed chosen for runs ends with the scene too: the town keeps its own pace.</summary>
    public void Destroy()
    {
        if (PauseController.IsCreated)
            PauseController.Instance.UnregisterPausable(this);
        Clock.Scale = 1;
    }
}
