namespace Quendal.Engine;

/// <summary>
/// Runs the activation hooks that a change of flags makes due, inside the call that changed them. Every step checks the current state anew, so a hook may
/// switch, move or destroy anything, itself included: the last state asked for wins, and hooks that have not run yet wait for the next activation.
/// </summary>
internal static class Activation
{
    private static readonly Stack<List<Component>> Spare = new();
    private static List<Component> _toStart = [], _starting = [];

    static Activation() => Statics.OnReset(() =>
    {
        _toStart.Clear();
        _starting.Clear();
    });

    /// <summary>After a change of an object's flag, parent or scene.</summary>
    public static void Settle(SceneObject root)
    {
        var wanted = Wanted(root);
        if (root.ActiveInScene == wanted || root.Dying)
            return;
        var changed = Borrow();
        Mark(root, wanted, changed);
        Run(changed, wanted);
        Return(changed);
    }

    /// <summary>A whole scene at once: every creation hook comes before the first activation.</summary>
    public static void Settle(List<SceneObject> roots)
    {
        var changed = Borrow();
        foreach (var root in roots)
            if (!root.ActiveInScene && Wanted(root))
                Mark(root, true, changed);
        Run(changed, true);
        Return(changed);
    }

    /// <summary>Activates a component that was added to an already active object.</summary>
    public static void Begin(Component component)
    {
        Create(component);
        Align(component);
    }

    /// <summary>Runs the hook that is due when the component's switch or its object's state changed.</summary>
    public static void Align(Component component)
    {
        var wanted = component.Enabled && component.Object.ActiveInScene;
        if (component.Live == wanted || !component.Created || component.Ends || component.Object.Dying)
            return;
        component.Live = wanted;
        if (wanted)
        {
            component.Joined();
            if (component.Started)
                Hooks.Add(component);
            else if (!component.WaitsToStart)
            {
                component.WaitsToStart = true;
                _toStart.Add(component);
            }
            component.Call(Hook.Active);
            return;
        }
        Hooks.Remove(component);
        component.Left();
        component.Call(Hook.Inactive);
    }

    /// <summary>The start phase of a frame, also for what is made while it runs.</summary>
    public static void StartNew()
    {
        while (_toStart.Count > 0)
        {
            (_toStart, _starting) = (_starting, _toStart);
            SortByOrder(_starting);
            foreach (var component in _starting)
            {
                component.WaitsToStart = false;
                if (!component.Live || component.Started || component.Object.Dying)
                    continue;
                component.Started = true;
                Hooks.Add(component);
                component.Call(Hook.Started);
            }
            _starting.Clear();
        }
    }

    /// <summary>Marks a component as destroyed: no frame hook and no routine step starts any more; the last hooks follow when the frame ends.</summary>
    public static void Leave(Component component)
    {
        Hooks.Remove(component);
        component.StopRoutines();
        if (component.Created)
            component.Left();
    }

    /// <summary>Runs the last hooks of whole trees, in hook order; then those of whatever these hooks have added to them.</summary>
    public static void End(List<SceneObject> roots)
    {
        while (EndPresent(roots)) { }
    }

    private static bool EndPresent(List<SceneObject> roots)
    {
        var ending = Borrow();
        foreach (var root in roots)
            Collect(root, ending);
        var any = ending.Count > 0;
        SortByOrder(ending);
        foreach (var component in ending)
        {
            if (component.Ends)
                continue;
            component.Ends = true;
            if (component.Live)
            {
                component.Live = false;
                if (!component.Object.Dying)
                    Leave(component);
                component.Call(Hook.Inactive);
            }
            if (component.Created)
                component.Call(Hook.Destroyed);
            component.Gone = true;
            component.StopRoutines();
        }
        Return(ending);
        return any;
    }

    /// <summary>Calls an application hook of everything live.</summary>
    public static void Tell(Hook hook)
    {
        var listeners = Borrow();
        foreach (var scene in Scenes.Open)
            foreach (var root in scene.Roots)
                Collect(root, listeners);
        SortByOrder(listeners);
        foreach (var component in listeners)
            if (component.Live && !component.Object.Dying)
                component.Call(hook);
        Return(listeners);
    }

    private static bool Wanted(SceneObject root) => root.Active && (root.Parent?.ActiveInScene ?? root.Scene is not null);

    private static void Mark(SceneObject at, bool active, List<Component> changed)
    {
        at.ActiveInScene = active;
        foreach (var component in at.ComponentSpan)
            changed.Add(component);
        if (at.ChildItems is not { } children)
            return;
        foreach (var child in children)
            if (child.Active && child.ActiveInScene != active)
                Mark(child, active, changed);
    }

    private static void Run(List<Component> changed, bool activated)
    {
        SortByOrder(changed);
        if (activated)
        {
            foreach (var component in changed)
                if (component.Object.ActiveInScene && !component.Object.Dying)
                    Create(component);
        }
        else
        {
            foreach (var component in changed)
                if (!component.Object.ActiveInScene)
                    component.StopRoutines();
        }
        foreach (var component in changed)
            Align(component);
    }

    private static void Create(Component component)
    {
        if (component.Created || component.Ends)
            return;
        component.Created = true;
        component.Call(Hook.Created);
    }

    private static void Collect(SceneObject at, List<Component> found)
    {
        foreach (var component in at.ComponentSpan)
            if (!component.Ends)
                found.Add(component);
        if (at.ChildItems is { } children)
            foreach (var child in children)
                Collect(child, found);
    }

    /// <summary>A stable sort. Takes one pass for each order that occurs: a scene has tens of thousands of components, but only a handful of orders.</summary>
    private static void SortByOrder(List<Component> components)
    {
        if (IsInOrder(components))
            return;
        var sorted = Borrow();
        for (var order = int.MinValue; sorted.Count < components.Count;)
        {
            var next = int.MaxValue;
            foreach (var component in components)
            {
                if (component.Kind.Order == order)
                    sorted.Add(component);
                else if (component.Kind.Order > order)
                    next = Math.Min(next, component.Kind.Order);
            }
            order = next;
        }
        components.Clear();
        components.AddRange(sorted);
        Return(sorted);
    }

    private static bool IsInOrder(List<Component> components)
    {
        for (var i = 1; i < components.Count; i++)
            if (components[i - 1].Kind.Order > components[i].Kind.Order)
                return false;
        return true;
    }

    private static List<Component> Borrow() => Spare.TryPop(out var list) ? list : [];

    private static void Return(List<Component> list)
    {
        list.Clear();
        Spare.Push(list);
    }
}
