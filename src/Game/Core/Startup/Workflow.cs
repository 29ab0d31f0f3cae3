using System.Collections;
using System.Diagnostics;

namespace Quendal.Core;

/// <summary>
/// Starts a scene in four phases of steps: services and data, controllers, views, showing the views. Owns what the scene's parts find each other by.
/// A step that fails leaves the scene in its phase and leads to the failure screen.
/// </summary>
[ExecutionOrder(-150)]
internal sealed class Workflow : SceneSingleton<Workflow>
{
    internal List<BaseWorkflowComponent> _modelsComponents = [], _controllersComponents = [], _viewsComponents = [], _showViewsComponents = [];
    internal bool _automaticStart;
    internal bool _mergeAppDIContainer;

    private WorkflowState _state;

    /// <summary>The scene's services, or those of the application while one scene has ended and the next has not begun.</summary>
    public static DIContainer CurrentServices => IsCreated ? Instance.DIContainer : DIContainer.Application ?? new DIContainer();

    /// <summary>All steps in running order; they belong on the workflow's own object.</summary>
    public IEnumerable<BaseWorkflowComponent> Steps => [.. _modelsComponents, .. _controllersComponents, .. _viewsComponents, .. _showViewsComponents];

    /// <summary>Raised in the start hook, also when loading begins later.</summary>
    public Action? OnStart { get; set; }

    /// <summary>Raised once, when the scene is complete.</summary>
    public Action? OnLoaded { get; set; }

    public bool DEBUG { get; set; }

    public ControllerLocator ControllerLocator { get; } = new();

    public ViewLocator ViewLocator { get; } = new();

    /// <summary>The scene's container; dropped with the scene, never cleared.</summary>
    public DIContainer DIContainer { get; private set; } = new();

    /// <summary>0 to about 1, for display: it sums up fractions, so nothing may wait for an exact 1.</summary>
    public ObservableProperty<float> LoadingProgress { get; } = new();

    public WorkflowState State
    {
        get => _state;
        set
        {
            _state = value;
            Say($"Workflow State:{value}");
        }
    }

    /// <summary>For scenes that do not start by themselves: call it once.</summary>
    public void Load() => Run(IE_Load(), Fail);

    /// <summary>Stops the start-up, or prevents it: another scene is about to replace this one.</summary>
    public void Abandon()
    {
        _automaticStart = false;
        StopRoutines();
    }

    /// <summary>Gives a controller or view all that its marked members ask for, and logs what it needs and does not get.</summary>
    public void Inject(IScreenPart part)
    {
        if (DEBUG)
            Say($"{part} Preinitialize");
        ControllerLocator.InjectControllers(part);
        DI.Inject(part, DIContainer);
        ReportMissing<ControllerAttribute>(part);
        ReportMissing<InjectAttribute>(part);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (_mergeAppDIContainer)
            DIContainer = new DIContainer(DIContainer.Application);
    }

    protected override void WhenStarted()
    {
        OnStart?.Invoke();
        if (_automaticStart)
            Load();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        ViewLocator.Clear();
        ControllerLocator.Clear();
        foreach (var step in Steps)
        {
            Say($"Workflow OnDestroy component:{step}");
            step.TearDown();
        }
    }

    private IEnumerator IE_Load()
    {
        State = WorkflowState.Started;
        yield return Phase(WorkflowState.ModelInitializing, _modelsComponents);
        yield return Phase(WorkflowState.ControllersInitializing, _controllersComponents);
        yield return Phase(WorkflowState.ViewsInitializing, _viewsComponents);
        yield return Phase(WorkflowState.ViewsShowing, _showViewsComponents);
        State = WorkflowState.Done;
        OnLoaded?.Invoke();
        DIContainer.Get<IStartWatcher>()?.Started(this);
    }

    private void Fail(Exception failure)
    {
        if (!Host.HasEnded && DIContainer.Get<IStartWatcher>()?.TryAgain(this) != true)
            Host.Fail($"{Scenes.Active}: {failure.Message}");
    }

    private IEnumerator Phase(WorkflowState begun, List<BaseWorkflowComponent> steps)
    {
        State = begun;
        foreach (var step in steps)
        {
            Say($"Workflow call component:{step}");
            var watch = Stopwatch.StartNew();
            step.Workflow = this;

            // on the step itself, so that a failure is logged under its name
            yield return step.Run(step.IE_Execute());

            float all = Steps.Count();
            LoadingProgress.Value = (LoadingProgress.Value * all + 1) / all;
            Say($"Component {step} execute time:{watch.ElapsedMilliseconds} ms");
        }

        State = begun + 1;
    }

    private static void ReportMissing<TMarker>(IScreenPart part) where TMarker : Attribute
    {
        foreach (var member in MarkedMember<TMarker>.Of(part.GetType()))
            if (member.Get(part) is null && member.IsNeeded)
                Log.Error($"{part.GetType().Name}.{member.Name} needs a {member.Type.Name}, and the scene {Scenes.Active} has none");
    }

    private void Say(string text)
    {
        if (DEBUG)
            Log.Info(text);
    }
}
