namespace Quendal.Engine;

/// <summary>
/// One list for each execution order. Each component knows its index, so removing it is cheap; gaps are closed between two passes, once there are many. A
/// component that joins during a pass is first called in the next one.
/// </summary>
internal sealed class HookList<TCall> where TCall : struct, IHookCall
{
    /// <summary>Up to one in so many may be a gap: in a fight somebody leaves in nearly every frame, and closing means writing the whole list.</summary>
    private const int MostGaps = 8;

    private readonly List<Group> _groups = [];

    public void Add(Component component)
    {
        if (TCall.Slot(component) >= 0)
            return;
        var group = GroupOf(component.Kind.Order);
        if (group.Count == group.Items.Length)
            Array.Resize(ref group.Items, Math.Max(16, group.Count * 2));
        TCall.Slot(component) = group.Count;
        group.Items[group.Count++] = component;
    }

    public void Remove(Component component)
    {
        ref var slot = ref TCall.Slot(component);
        if (slot < 0)
            return;
        var group = GroupOf(component.Kind.Order);
        group.Items[slot] = null;
        group.Gaps++;
        slot = -1;
    }

    public void Run()
    {
        foreach (var group in _groups)
            group.Turn = group.Count;
        for (var i = 0; i < _groups.Count; i++)
            Run(_groups[i]);
        foreach (var group in _groups)
            if (group.Gaps > group.Count / MostGaps)
                group.CloseGaps();
    }

    public void Clear()
    {
        foreach (var group in _groups)
            foreach (var component in group.Items)
                if (component is not null)
                    TCall.Slot(component) = -1;
        _groups.Clear();
    }

    private static void Run(Group group)
    {
        var at = 0;
        while (at < group.Turn)
        {
            // one try block around the whole loop, resumed after the component that failed
            try
            {
                for (; at < group.Turn; at++)
                    if (group.Items[at] is { } component)
                        TCall.Run(component);
            }
            catch (Exception failure)
            {
                group.Failed(at++, failure);
            }
        }
        group.Turn = 0;
    }

    private Group GroupOf(int order)
    {
        var at = 0;
        for (; at < _groups.Count && _groups[at].Order <= order; at++)
            if (_groups[at].Order == order)
                return _groups[at];
        var group = new Group(order);
        _groups.Insert(at, group);
        return group;
    }

    private sealed class Group(int order)
    {
        public Component?[] Items = [];
        public int Count, Gaps, Turn;

        public int Order => order;

        /// <summary>Logs a failure under the component's name, even if it left the list while it failed.</summary>
        public void Failed(int at, Exception failure)
        {
            if (Items[at] is { } component)
                component.Report(TCall.Name, failure);
            else
                Log.Error($"(a component just removed, {TCall.Name})", failure);
        }

        public void CloseGaps()
        {
            var kept = 0;
            for (var i = 0; i < Count; i++)
            {
                if (Items[i] is not { } component)
                    continue;
                TCall.Slot(component) = kept;
                Items[kept++] = component;
            }
            Array.Clear(Items, kept, Count - kept);
            Count = kept;
            Gaps = 0;
        }
    }
}
