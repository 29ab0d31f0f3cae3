namespace Quendal.Core;

/// <summary>Subscribes while it is initialised, and leaves everything by itself when it ends.</summary>
internal abstract class ListeningComponent : Component
{
    private Subscriptions? _subscriptions;

    /// <summary>Hears each change until the component ends; the present value is not told.</summary>
    protected void Listen<T>(ObservableProperty<T> source, Action<T> listener) => (_subscriptions ??= new()).Add(source, listener);

    /// <summary>The same for an event: <c>Listen(Refresh, h => _shop.OnReset += h, h => _shop.OnReset -= h)</c>.</summary>
    protected void Listen<THandler>(THandler handler, Action<THandler> add, Action<THandler> remove) where THandler : Delegate =>
        (_subscriptions ??= new()).Add(handler, add, remove);

    public void StopListening() => _subscriptions?.End();
}
