namespace Quendal.Core;

/// <summary>Listeners that stop listening together. Every fighter has dozens, so each is kept as small as can be.</summary>
internal sealed class Subscriptions
{
    private readonly List<Subscription> _all = [];

    public void Add<T>(ObservableProperty<T> source, Action<T> listener)
    {
        source.OnValueChanged += listener;
        _all.Add(new OfProperty<T>(source, listener));
    }

    public void Add<THandler>(THandler handler, Action<THandler> add, Action<THandler> remove) where THandler : Delegate
    {
        add(handler);
        _all.Add(new OfEvent<THandler>(handler, remove));
    }

    public void Add<TSource, THandler>(TSource source, THandler handler, Action<TSource, THandler> add, Action<TSource, THandler> remove)
    {
        add(source, handler);
        _all.Add(new OfSource<TSource, THandler>(source, handler, remove));
    }

    public void End()
    {
        foreach (var subscription in _all)
            subscription.End();
        _all.Clear();
    }

    private abstract class Subscription
    {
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
