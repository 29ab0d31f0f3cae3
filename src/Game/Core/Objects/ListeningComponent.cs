namespace Quendal.Core;

/// <summary>Subscribes while it is initialised, and leaves everything by itself when it ends.</summary>
internal abstract class ListeningComponent : Component
{
    private Subscriptions? _subscriptions;

    private Subscriptions Subscriptions => _subscriptions ??= new();

    /// <summary>Hears each change until the component ends; the present value is not told.</summary>
    protected void Listen<T>(ObservableProperty<T> source, Action<T> listener) => Subscriptions.Add(source, listener);

    /// <summary>The same for an event: <c>Listen(Refresh, h => _shop.OnReset += h, h => _shop.OnReset -= h)</c>.</summary>
    protected void Listen<THandler>(THandler handler, Action<THandler> add, Action<THandler> remove) where THandler : Delegate =>
        Subscriptions.Add(handler, add, remove);

    /// <summary>
    /// For an event of something that may be missing: <c>Listen(health, Die, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h)</c>. Fighters come in
    /// the midst of a fight, and this takes the least memory.
    /// </summary>
    protected void Listen<TSource, THandler>(TSource? source, THandler handler, Action<TSource, THandler> add, Action<TSource, THandler> remove)
        where TSource : class where THandler : Delegate
    {
        if (source is not null)
            Subscriptions.Add(source, handler, add, remove);
    }

    public void StopListening() => _subscriptions?.End();
}
