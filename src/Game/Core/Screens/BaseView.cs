namespace Quendal.Core;

/// <summary>
/// Shows what a controller holds and hands the player's actions on to it. What is visible are the direct children of its object, as a rule one named
/// "Content": showing and hiding switch those, while the object itself stays active. <see cref="Bind"/> the controller's values in
/// <see cref="Initialize"/>. One opening may run <see cref="Showed"/> more than once.
/// </summary>
internal abstract class BaseView : ListeningComponent, IScreenPart
{
    internal string _id = "";

    private readonly List<Action> _bindings = [];
    private Workflow? _workflow;

    public string ID => _id;

    /// <summary>Views that are initialised, shown, hidden and deinitialised together with this one.</summary>
    public List<BaseView> NestedViews { get; init; } = [];

    public bool IsInitialized { get; private set; }

    public bool IsDeinitilized { get; private set; }

    public Workflow Workflow => _workflow ??= Workflow.Instance;

    /// <summary>Set by its window: the view is hidden, but its content stays on the screen until the window's closing motion ends.</summary>
    internal bool IsFadingOut { get; set; }

    public bool IsShowed
    {
        get
        {
            if (IsFadingOut)
                return false;
            foreach (var child in Object.Children)
                if (child.Active)
                    return true;
            return false;
        }
    }

    public void Preinitialize()
    {
        if (IsInitialized)
            return;
        Workflow.Inject(this);
        Initialize();
        foreach (var view in NestedViews)
            view.Preinitialize();
        IsInitialized = true;
    }

    public void TryDeinitialize()
    {
        // while the workflow is ending it iterates over its locators, which must not change meanwhile
        if (Workflow.IsCreated)
            Workflow.ViewLocator.Unregister(this);
        if (IsInitialized && !IsDeinitilized)
            Deinitialize();
        StopListening();
        _bindings.Clear();
        foreach (var view in NestedViews)
            view.TryDeinitialize();
        IsInitialized = false;
        IsDeinitilized = true;
    }

    public void RegisterToLocator() => Workflow.ViewLocator.Register(this);

    public void Show()
    {
        SetActive(true);
        Showed();
        foreach (var view in NestedViews)
            view.Show();
    }

    public virtual void Hide()
    {
        SetActive(false);
        Hiden();
        foreach (var view in NestedViews)
            view.Hide();
    }

    public void SetShowState(bool show)
    {
        if (show)
            Show();
        else
            Hide();
    }

    public void SetActive(bool state)
    {
        if (IsFadingOut)
            return;
        for (var i = 0; i < Object.Children.Count; i++)
            Object.Children[i].Active = state;
    }

    public virtual void UpdateView() { }

    /// <summary>Hides after <paramref name="delay"/> seconds of game time; cancelled when the view's object is switched off or destroyed.</summary>
    public virtual void DelayedHide(float delay) => this.DelayedAction(delay, Hide);

    /// <summary>Every marked member is filled by now.</summary>
    protected virtual void Initialize() { }

    protected virtual void Deinitialize() { }

    /// <summary>
    /// For <see cref="Initialize"/>: shows the value each time the view is shown, and its changes while it is; changes while it is hidden are ignored.
    /// </summary>
    protected void Bind<T>(ObservableProperty<T> source, Action<T> show)
    {
        _bindings.Add(() => show(source.Value));
        Listen(source, value =>
        {
            if (IsShowed)
                show(value);
        });
    }

    /// <summary>Closes the window that contains this component, never another one.</summary>
    protected void CloseWindow() => WindowView.CloseAround(this);

    /// <summary>The base shows every bound value: call it first in an override.</summary>
    protected virtual void Showed()
    {
        Preinitialize();
        Showing();
        _bindings.ForEach(show => show());
    }

    /// <summary>Runs before the bound values are shown: the place to have the controller refresh them.</summary>
    protected virtual void Showing() { }

    /// <summary>Called once the view is hidden.</summary>
    protected virtual void Hiden() { }

    protected override void WhenCreated()
    {
        if (Workflow is { State: >= WorkflowState.ViewsInitialized })
            Preinitialize();
    }

    protected override void WhenActive()
    {
        if (IsInitialized)
            Showed();
    }

    protected override void WhenInactive()
    {
        if (IsInitialized)
            Hiden();
    }

    protected override void WhenDestroyed() => TryDeinitialize();
}
