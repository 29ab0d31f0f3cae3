namespace Quendal.Core;

/// <summary>
/// One concern of an entity: health, movement, a weapon. Its controller loads all modules, injects them with each other, initialises them, and lets
/// them connect in <see cref="InitializeDependencies"/>. Injected members are still empty in <see cref="Load"/>.
/// </summary>
internal abstract class BaseModule : ListeningComponent
{
    public ModulesController Controller { get; private set; } = null!;

    /// <summary>What the module was injected from; holds the other modules of its entity.</summary>
    public DIContainer DIContainer { get; internal set; } = null!;

    /// <summary>Game time of the last round's start; the largest float once the round is over.</summary>
    public float RoundStartedTime { get; private set; }

    public void SetController(ModulesController controller) => Controller = controller;

    public virtual void Save() { }

    public virtual void Load() { }

    public virtual void Initialize() => Connect(Controller);

    public virtual void InitializeDependencies() { }

    public virtual void Deinitialize() { }

    public virtual void Play() { }

    public virtual void Stop() { }

    public virtual void Pause() { }

    public virtual void Unpause() { }

    public virtual void RoundStarted() => RoundStartedTime = Clock.Time;

    public virtual void RoundEnded() => RoundStartedTime = float.MaxValue;
}
