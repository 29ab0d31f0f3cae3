namespace Quendal.Core;

/// <summary>Makes an entity out of the modules on its object and below, and tells them all what happens to it, in hierarchy order.</summary>
internal sealed class ModulesController : Component
{
    /// <summary>A creature is asked for no more types that it has no module of exactly.</summary>
    private const int MostAnswers = 80;

    /// <summary>The emptied <see cref="_answers"/> of the fallen. Whoever comes in the midst of a fight takes those over, and leaves less garbage.</summary>
    private static readonly Stack<Dictionary<Type, BaseModule?>> Spare = [];

    private static readonly List<BaseModule> None = [], Found = [];

    private readonly Dictionary<Type, BaseModule> _modulesDict = [];

    /// <summary>What was found for types that no module is of exactly: creatures ask for them in each frame.</summary>
    private Dictionary<Type, BaseModule?>? _answers;

    private List<BaseModule>? _modules;

    /// <summary>No rule may depend on the order of the modules: tests turn it round to see to that.</summary>
    internal static Func<IEnumerable<BaseModule>, IEnumerable<BaseModule>> Order { get; set; } = static modules => modules;

    /// <summary>Empty until <see cref="FindModules"/> has run. A plain list, since creatures go through it in each frame; nobody else changes it.</summary>
    public List<BaseModule> Modules => _modules ?? None;

    /// <summary>True once every module was told to play. What changes before is the character's start, and neither a wound nor a gain.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The whole set-up. Running it again sets up the same modules once more.</summary>
    public void Initialize(DIContainer? container)
    {
        FindModules();
        LoadModules();
        Inject(container);
        InitializeModules();
        InitializeModuleDependencies();
    }

    /// <summary>Searches only once: modules on objects that are inactive at that time never belong to the entity.</summary>
    public void FindModules()
    {
        if (_modules is not null)
            return;
        Object.FindBelow(Found);
        _modules = [.. Order(Found)];
        Found.Clear();
        _modulesDict.EnsureCapacity(_modules.Count);
        _modules.ForEach(Register);
    }

    /// <summary>Does it while there is time, with room for all that others will ask it for in a fight. The modules hear each other from then on.</summary>
    public void FindModulesAhead()
    {
        FindModules();
        _answers ??= Spare.TryPop(out var spare) ? spare : [];
        _answers.EnsureCapacity(MostAnswers);
        CallMethodOnAllModules(module => module.Connect(this));
    }

    /// <summary>One more, which only this entity of its kind has. Call it before the modules are set up.</summary>
    public void Add(BaseModule module)
    {
        FindModules();
        if (_modules!.Contains(module))
            return;
        _modules.Add(module);
        Register(module);
    }

    /// <summary>
    /// Registers every module, then fills them all. Their types are kept apart from the scene's, so that no creature receives another one's module.
    /// </summary>
    public void Inject(DIContainer? container)
    {
        if (container is null)
            return;
        container.KeepApart(_modulesDict);
        CallMethodOnAllModules(module =>
        {
            module.DIContainer = container;
            DI.Inject(module, container);
        });
    }

    /// <summary>The module of exactly that type, or else the one of a derived type. It is an error to ask for what could be either of two.</summary>
    public T? GetModule<T>() where T : class
    {
        if (_modulesDict.GetValueOrDefault(typeof(T)) is T exact)
            return exact;
        if (_answers is { } answers && answers.TryGetValue(typeof(T), out var known))
            return known as T;
        T? found = null;
        for (var i = 0; i < Modules.Count; i++)
        {
            if (Modules[i] is not T match)
                continue;
            if (found is not null)
            {
                Log.Error($"{Object.Path} was asked for its {typeof(T).Name}, which may be {found.GetType().Name} or {match.GetType().Name}");
                return found;
            }
            found = match;
        }

        if (_modules is not null)
            (_answers ??= Spare.TryPop(out var spare) ? spare : [])[typeof(T)] = found as BaseModule;
        return found;
    }

    public void CallMethodOnAllModules(Action<BaseModule> operation)
    {
        for (var i = 0; i < Modules.Count; i++)
            operation(Modules[i]);
    }

    public void SaveModules() => CallMethodOnAllModules(module => module.Save());

    public void LoadModules() => CallMethodOnAllModules(module => module.Load());

    public void InitializeModules() => CallMethodOnAllModules(module => module.Initialize());

    public void InitializeModuleDependencies() => CallMethodOnAllModules(module => module.InitializeDependencies());

    /// <summary>First nobody listens any more, so that no module hears how the others are taken down.</summary>
    public void DeinitializeModules()
    {
        CallMethodOnAllModules(module => module.StopListening());
        CallMethodOnAllModules(module => module.Deinitialize());
    }

    public void Deinitialize() => DeinitializeModules();

    public void Play()
    {
        CallMethodOnAllModules(module => module.Play());
        IsPlaying = _modules is not null;
    }

    public void Stop() => CallMethodOnAllModules(module => module.Stop());

    public void Pause() => CallMethodOnAllModules(module => module.Pause());

    public void Unpause() => CallMethodOnAllModules(module => module.Unpause());

    public void RoundStarted() => CallMethodOnAllModules(module => module.RoundStarted());

    public void RoundEnded() => CallMethodOnAllModules(module => module.RoundEnded());

    protected override void WhenDestroyed()
    {
        if (_answers is not { } answers)
            return;
        _answers = null;
        answers.Clear();
        Spare.Push(answers);
    }

    private void Register(BaseModule module)
    {
        module.SetController(this);
        _answers?.Clear();
        if (!_modulesDict.TryAdd(module.GetType(), module))
            Log.Error($"{Object.Path} has two {module.GetType().Name}; others will find the first");
    }
}
