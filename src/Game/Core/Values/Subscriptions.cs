/*
 * Attaches listeners at once and remembers how to detach each, so that one End undoes them
 * together. The entries form a chain from the newest back through Before, and End walks it in that
 * order, after which the object can be filled again. Entries with a source are pooled for each
 * pair of source and handler types and shared by all instances.
 */
namespace Quendal.Core;

/// <summary>Listeners that stop listening together. Every fighter has dozens, so each is kept as small as can be.</summary>
internal sealed class Subscriptions
{
    private Subscription? _last;

    /// <summary>
    /// The static lambdas capture nothing, so no closure is made for each listener.
    /// </summary>
    public void Add<T>(ObservableProperty<T> source, Action<T> listener) =>
        Add(source, listener, static (it, h) => it.OnValueChanged += h, static (it, h) => it.OnValueChanged -= h);

    public void Add<THandler>(THandler handler, Action<THandler> add, Action<THandler> remove) where THandler : Delegate
    {
        add(handler);
        _last = new OfEvent<THandler>(handler, remove) { Before = _last };
    }

    public void Add<TSource, THandler>(TSource source, THandler handler, Action<TSource, THandler> add, Action<TSource, THandler> remove)
    {
        add(source, handler);
        var subscription = OfSource<TSource, THandler>.Take(source, handler, remove);
        (subscription.Before, _last) = (_last, subscription);
    }

    public void End()
    {
        var next = _last;
        // Emptied first, so whatever a removal adds here starts a new chain.
        _last = null;
        while (next is { } subscription)
        {
            (next, subscription.Before) = (subscription.Before, null);
            // The link is cut before this call, since End returns a pooled entry that a new Add
            // may take and relink.
            subscription.End();
        }
    }

    private abstract class Subscription
    {
        public Subscription? Before { get; set; }

        public abstract void End();
    }

    private sealed class OfEvent<THandler>(THandler handler, Action<THandler> remove) : Subscription
    {
        public override void End() => remove(handler);
    }

    /// <summary>Nearly all that a fighter has, so the next one that comes in the midst of a fight gets those of the dead.</summary>
    private sealed class OfSource<TSource, THandler> : Subscription
    {
        private static readonly Stack<OfSource<TSource, THandler>> Ended = [];

        private (TSource Source, THandler Handler, Action<TSource, THandler> Remove) _tie;

        public static OfSource<TSource, THandler> Take(TSource source, THandler handler, Action<TSource, THandler> remove)
        {
            var subscription = Ended.TryPop(out var ended) ? ended : new();
            subscription._tie = (source, handler, remove);
            return subscription;
        }

        public override void End()
        {
            var (source, handler, remove) = _tie;
            // Cleared before pooling, so that a waiting entry keeps neither source nor handler
            // alive.
            _tie = default;
            Ended.Push(this);
            remove(source, handler);
        }
    }
}
