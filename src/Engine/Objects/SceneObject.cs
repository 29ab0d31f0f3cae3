namespace Quendal.Engine;

/// <summary>What an object keeps of its pose when it gets another parent.</summary>
public enum Keep { World, Local, Reset }

/// <summary>
/// A thing in a scene: a name, a placement, components and children. Loose until it, or a parent, is put into a scene; only then do hooks run.
/// </summary>
public partial class SceneObject
{
    private ComponentList? _components;
    private ChildList? _children;
    private int _layer;
    private bool _active = true;

    /// <summary>Of the components on it and below it, also of those that have left: a search passes by where those that it looks for cannot be.</summary>
    private ulong _marks;

    public string Name { get; set; } = "";

    /// <summary>One word to find it by; empty for none.</summary>
    public string Tag { get; set; } = "";

    /// <summary>0 to 31, for collision and cameras.</summary>
    public int Layer
    {
        get => _layer;
        set
        {
            if (_layer == value)
                return;
            ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)value, 31u);
            _layer = value;
            if (_components is { } list)
                foreach (var component in list.Span)
                    component.LayerChanged();
        }
    }

    /// <summary>Its own flag. Setting it runs the hooks of the whole tree inside the call.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value)
                return;
            _active = value;
            Parent?.ChildrenChanged();
            Activation.Settle(this);
        }
    }

    /// <summary>Its own flag and all its parents' flags, in a scene.</summary>
    public bool ActiveInScene { get; internal set; }

    public SceneObject? Parent { get; private set; }

    public ChildList Children => _children ??= new ChildList(this);

    public ComponentList Components => _components ??= new ComponentList(this);

    /// <summary>Place among its siblings.</summary>
    public int Index
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings || !siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.ChildrenChanged();
        }
    }

    /// <summary>"/Root/Child/Grandchild"</summary>
    public string Path => $"{Parent?.Path}/{(Name == "" ? GetType().Name : Name)}";

    internal Scene? Scene { get; private set; }

    /// <summary>True once destroyed; the object still exists until the frame ends.</summary>
    internal bool Dying { get; private set; }

    internal bool Gone { get; private set; }

    internal List<SceneObject>? ChildItems => _children?.Items;

    internal ReadOnlySpan<Component> ComponentSpan => _components is { } list ? list.Span : default;

    private List<SceneObject>? Siblings => Parent is { } parent ? parent.ChildItems : Scene?.Roots;

    /// <summary>The first component of that class or interface on this very object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in ComponentSpan)
            if (component is T found && !component.Gone)
                return found;
        return null;
    }

    /// <summary>The nearest one, beginning with the object itself.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>All on the object itself and below it, in hierarchy order.</summary>
    public IEnumerable<T> GetBelow<T>(bool inactiveToo = false) where T : class
    {
        List<T> found = [];
        CollectBelow(found, inactiveToo, ComponentKind.MarksOf<T>());
        return found;
    }

    /// <summary>The same for those who look all the time: fills their own list anew.</summary>
    public void FindBelow<T>(List<T> found) where T : class
    {
        found.Clear();
        CollectBelow(found, inactiveToo: false, ComponentKind.MarksOf<T>());
    }

    /// <summary>The first of <see cref="GetBelow"/>.</summary>
    public T? FirstBelow<T>(bool inactiveToo = false) where T : class => FirstBelow<T>(inactiveToo, ComponentKind.MarksOf<T>());

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Components.Add(component);
        return component;
    }

    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        if (ChildItems is { } items)
            foreach (var child in items)
                child.SetLayerBelow(layer);
    }

    /// <summary>
    /// Gives it another parent, or none: then it becomes a root of its scene. Between an active and an inactive parent the hooks run inside the call.
    /// </summary>
    public void AttachTo(SceneObject? parent, Keep keep = Keep.World)
    {
        if (Dying)
            return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"{Path} cannot stand below itself");

        var (position, rotation, scale) = keep == Keep.World ? (Position, Rotation, Scale) : default;
        Link(parent, Scene ?? Root.Scene ?? Scenes.Current);
        if (keep == Keep.World)
            SetWorldPose(position, rotation, scale);
        else if (keep == Keep.Reset)
            ResetPose();
        else
            MarkMoved();
        Activation.Settle(this);
    }

    /// <summary>
    /// Takes the whole tree out of every search at once. It exists until the frame ends; then its last hooks run.
    /// </summary>
    public void Destroy()
    {
        if (Dying)
            return;
        Siblings?.Remove(this);
        Parent?.ChildrenChanged();
        MarkDying();
        Destruction.Add(this);
    }

    public override string ToString() => Path;

    internal SceneObject Root
    {
        get
        {
            var root = this;
            while (root.Parent is { } above)
                root = above;
            return root;
        }
    }

    /// <param name="marks">Of what is looked for.</param>
    internal T? FirstBelow<T>(bool inactiveToo, ulong marks) where T : class
    {
        if ((_marks & marks) == 0 || (!inactiveToo && !Active))
            return null;
        foreach (var component in ComponentSpan)
            if ((component.Kind.Mark & marks) != 0 && component is T here && !component.Gone)
                return here;
        if (ChildItems is { } items)
            foreach (var child in items)
                if (child.FirstBelow<T>(inactiveToo, marks) is { } found)
                    return found;
        return null;
    }

    /// <param name="marks">Of what is looked for.</param>
    internal void CollectBelow<T>(List<T> found, bool inactiveToo, ulong marks) where T : class
    {
        if ((_marks & marks) == 0 || (!inactiveToo && !Active))
            return;
        foreach (var component in ComponentSpan)
            if ((component.Kind.Mark & marks) != 0 && component is T match && !component.Gone)
                found.Add(match);
        if (ChildItems is { } items)
            foreach (var child in items)
                child.CollectBelow(found, inactiveToo, marks);
    }

    /// <summary>Makes the object for a component that is added directly to the children.</summary>
    internal virtual SceneObject NewChild() => new();

    /// <summary>Called when a child was added, removed, reordered or switched.</summary>
    internal virtual void ChildrenChanged() { }

    /// <summary>Called when a component was added.</summary>
    internal virtual void Adopted(Component component) { }

    internal void Adopt(Component component)
    {
        component.Gone = Gone;
        Mark(component.Kind.Mark);
        Adopted(component);
        if (component.FollowsPose)
            (_poseFollowers ??= []).Add(component);
        if (ActiveInScene && !Dying)
            Activation.Begin(component);
    }

    /// <summary>Moves it among parents and scenes; poses and hooks are the caller's.</summary>
    internal void Link(SceneObject? parent, Scene scene)
    {
        Siblings?.Remove(this);
        Parent?.ChildrenChanged();
        Parent = parent;
        Scene = parent is null ? scene : null;
        if (parent is null)
            scene.Roots.Add(this);
        else
            parent.Children.Items.Add(this);
        parent?.Mark(_marks);
        parent?.ChildrenChanged();
        if (parent is not { Dying: true })
            return;
        MarkDying();
        if (parent.Gone)
            Destruction.Add(this);
    }

    internal void MarkGone()
    {
        KeepLastPose();
        Dying = Gone = true;
        ActiveInScene = false;
        foreach (var component in ComponentSpan)
            component.Gone = true;
        if (ChildItems is not { } items)
            return;
        foreach (var child in items)
            child.MarkGone();
        items.Clear();
    }

    /// <summary>Whoever has the marks has handed them on to all above it.</summary>
    private void Mark(ulong marks)
    {
        for (var at = this; at is not null && (at._marks | marks) != at._marks; at = at.Parent)
            at._marks |= marks;
    }

    private void MarkDying()
    {
        Dying = true;
        foreach (var component in ComponentSpan)
            Activation.Leave(component);
        if (ChildItems is { } items)
            for (var i = 0; i < items.Count; i++)
                items[i].MarkDying();
    }
}
