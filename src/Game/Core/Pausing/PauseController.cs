namespace Quendal.Core;

/// <summary>The game is paused while at least one source says so; everything that must stand still is told of each change.</summary>
internal sealed class PauseController : SceneSingleton<PauseController>
{
    private readonly List<IPauseContextProvider> _providers = [];
    private readonly List<IPausable> _pausables = [];

    public bool IsPaused { get; private set; }

    /// <summary>The speed of the game that the end of a pause brings back.</summary>
    public float UnpausedTimeScale { get; set; } = 1;

    public IReadOnlyCollection<IPauseContextProvider> PauseContextProviders => _providers;

    public IReadOnlyCollection<IPausable> Pausables => _pausables;

    /// <summary>Only later changes of the provider's flag count.</summary>
    public void RegisterPauseContext(IPauseContextProvider provider)
    {
        if (!_providers.Contains(provider))
            _providers.Add(provider);
        provider.PauseContext.Paused.OnValueChanged += Recompute;
    }

    public void UnregisterPauseContext(IPauseContextProvider provider)
    {
        _providers.Remove(provider);
        provider.PauseContext.Paused.OnValueChanged -= Recompute;
    }

    /// <summary>The pausable is not told the present state.</summary>
    public void RegisterPausable(IPausable pausable)
    {
        if (!_pausables.Contains(pausable))
            _pausables.Add(pausable);
    }

    public void UnregisterPausable(IPausable pausable)
    {
        _pausables.Remove(pausable);
        if (_pausables.Count == 0)
            IsPaused = false;
    }

    private void Recompute(bool changed)
    {
        var paused = _providers.Exists(provider => provider.PauseContext.Paused.Value);
        if (paused == IsPaused)
            return;
        IsPaused = paused;
        foreach (var pausable in _pausables.ToArray())
        {
            if (paused)
                pausable.Pause();
            else
                pausable.Unpause();
        }
    }
}
