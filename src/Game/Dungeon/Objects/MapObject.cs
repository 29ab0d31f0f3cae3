using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>A thing in a room: a crate, a chest, something to pick up. It may be made of modules, and look different each time.</summary>
internal abstract class MapObject : Component
{
    /// <summary>Each look is a set of parts; one of them is shown.</summary>
    internal List<SceneObject[]> _graphicVariants = [];

    private ModulesController? _modulesController;
    private Workflow? _workflow;

    public SceneObject CachedTransform => Object;

    /// <summary>Null for objects without modules.</summary>
    public ModulesController? Controller => _modulesController ??= Object.Get<ModulesController>();

    public void Show() => ShowVariant(Dice.Looks.Int(0, _graphicVariants.Count));

    public void Hide() => ShowVariant(-1);

    protected override void WhenCreated()
    {
        if (Controller is not { } modules)
            return;
        _workflow = Workflow.Instance;
        modules.Initialize(new DIContainer(_workflow.DIContainer));
        if (_workflow.State == WorkflowState.Done)
            modules.Play();
        else
            _workflow.OnLoaded += modules.Play;
    }

    protected override void WhenActive()
    {
        Initialize();
        Show();
    }

    protected override void WhenInactive() => Deinitilize();

    protected override void WhenDestroyed() => EndModules();

    /// <summary>Called each time the object appears.</summary>
    protected virtual void Initialize() { }

    /// <summary>Deinitialises the object; called each time it disappears.</summary>
    protected virtual void Deinitilize() => EndModules();

    /// <summary>Ends the modules, once: they listen to static events and must stop before the room is gone.</summary>
    private void EndModules()
    {
        if (_workflow is not { } workflow)
            return;
        _workflow = null;
        workflow.OnLoaded -= _modulesController!.Play;
        _modulesController.Deinitialize();
    }

    private void ShowVariant(int chosen)
    {
        for (var i = 0; i < _graphicVariants.Count; i++)
            foreach (var part in _graphicVariants[i])
                part.Active = i == chosen;
    }
}
