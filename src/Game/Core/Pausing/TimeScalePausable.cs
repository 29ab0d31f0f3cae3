namespace Quendal.Core;

/// <summary>Game time stands still while the game is paused.</summary>
internal sealed class TimeScalePausable : IPausable
{
    public TimeScalePausable() => PauseController.Instance.RegisterPausable(this);

    public void Pause() => Clock.Scale = 0;

    public void Unpause() => Clock.Scale = PauseController.IsCreated ? PauseController.Instance.UnpausedTimeScale : 1;

    public void Destroy()
    {
        if (PauseController.IsCreated)
            PauseController.Instance.UnregisterPausable(this);
        Unpause();
    }
}
