namespace Quendal.Core;

/// <summary>Listeners that stop listening together. Every fighter has dozens, so each is kept as small as can be.</summary>
internal sealed class Subscriptions
{
    private Subscription? _last;

    public void Add<T>(ObservableProperty<T> source, Action<T> listener)
    {
        source.OnValueChanged += listener;
        _last = new OfProperty<T>(source, listener) { Before = _last };
    }

    public void Add<THandler>(THandler handler, Action<THandler> add, Action<THandler> remove) where THandler : Delegate
    {
        add(handler);
        _last = new OfEvent<THandler>(handler, remove) { Before = _last };
    }

    public void Add<TSource, THandler>(TSource source, THandler handler, Action<TSource, THandler> add, Action<TSource, THandler> remove)
    {
        add(source, handler);
        _last = new OfSource<TSource, THandler>(source, handler, remove) { Before = _last };
    }

    public void End()
    {
        var subscription = _last;
        _last = null;
        for (; subscription is not null; subscription = subscription.Before)
            subscription.End();
    }

    private abstract class Subscription
    {
        public Subscription? Before { get; init; }

        public abstract void End();
    }

    private sealed class OfProperty<T>(ObservableProperty<T> source, Action<T> listener) : Subscription
    {
        public override void End() => source.OnValueChanged -= listener;
    }

    private sealed class OfEvent<THandler>(THandler handler, Action<THandler> remove) : Subscription
    {
        public override void End() => remove(handler);
    }

    private sealed class OfSource<TSource, THandler>(TSource source, THandler handler, Action<TSource, THandler> remove) : Subscription
    {
        public override void End() => remove(source, handler);
    }
}
