namespace Quendal.Core;

/// <summary>
/// Holds the state of a screen element and talks to the services. A scene registers all its controllers before it initialises the first, so
/// <see cref="Initialize"/> finds every other one, though perhaps not yet with its state. One made later initialises itself and is in no locator.
/// </summary>
[ExecutionOrder(-100)]
internal abstract class BaseController : ListeningComponent, IBaseController
{
    internal string _id = "";

    private Workflow? _workflow;

    public string ID => _id;

    public bool IsInitialized { get; private set; }

    public bool IsDeinitialized { get; private set; }

    public Workflow Workflow => _workflow ??= Workflow.Instance;

    public void Preinitialize()
    {
        if (IsInitialized)
            return;
        Workflow.Inject(this);
        Initialize();
        IsInitialized = true;

        // what never becomes active has no last hook either, and would listen for ever
        if (Workflow.State >= WorkflowState.ControllersInitialized && !Object.ActiveInScene)
            Workflow.ControllerLocator.EndWithScene(this);
    }

    public void TryDeinitialize()
    {
        // while the workflow is ending it iterates over its locators, which must not change meanwhile
        if (Workflow.IsCreated)
            Workflow.ControllerLocator.Unregister(this);
        if (IsInitialized)
            Deinitialize();
        StopListening();
        IsInitialized = false;
        IsDeinitialized = true;
    }

    public void RegisterToLocator() => Workflow.ControllerLocator.Register(this);

    /// <summary>Every marked member is filled by now.</summary>
    protected virtual void Initialize() { }

    protected virtual void Deinitialize() { }

    /// <summary>Closes the window that contains this component, never another one.</summary>
    protected void CloseWindow() => WindowView.CloseAround(this);

    protected override void WhenCreated()
    {
        if (Workflow is { State: >= WorkflowState.ControllersInitialized })
            Preinitialize();
    }

    protected override void WhenDestroyed() => TryDeinitialize();
}
