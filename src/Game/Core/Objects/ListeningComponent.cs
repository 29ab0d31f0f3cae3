namespace Quendal.Core;

/// <summary>Subscribes while it is initialised, and leaves everything by itself when it ends.</summary>
internal abstract class ListeningComponent : Component
{
    private static readonly List<Tie> NoTies = [];

    private readonly Subscriptions _subscriptions = new();
    private List<Tie>? _ties;

    /// <summary>Hears each change until the component ends; the present value is not told.</summary>
    protected void Listen<T>(ObservableProperty<T> source, Action<T> listener) => _subscriptions.Add(source, listener);

    /// <summary>The same for an event: <c>Listen(Refresh, h => _shop.OnReset += h, h => _shop.OnReset -= h)</c>.</summary>
    protected void Listen<THandler>(THandler handler, Action<THandler> add, Action<THandler> remove) where THandler : Delegate =>
        _subscriptions.Add(handler, add, remove);

    /// <summary>
    /// For an event of something that may be missing: <c>Listen(health, Die, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h)</c>. Fighters come in
    /// the midst of a fight, and this takes the least memory.
    /// </summary>
    protected void Listen<TSource, THandler>(TSource? source, THandler handler, Action<TSource, THandler> add, Action<TSource, THandler> remove)
        where TSource : class where THandler : Delegate
    {
        if (source is not null)
            _subscriptions.Add(source, handler, add, remove);
    }

    /// <summary>
    /// The same for another module of the same entity, if it has one. It is said when the module is made, while the screen is still dark: whoever comes into a
    /// fight leaves no garbage then. <c>Hear(Die, (AttributesModule it, Action h) => it.OnDeath += h, (it, h) => it.OnDeath -= h)</c>
    /// </summary>
    protected void Hear<TSource, THandler>(THandler handler, Action<TSource, THandler> add, Action<TSource, THandler> remove)
        where TSource : BaseModule where THandler : Delegate =>
        (_ties ??= []).Add(new Tie<TSource, THandler>(handler, add, remove));

    /// <summary>From now on it hears what it was made to hear. Called again it only looks for modules that have come since.</summary>
    internal void Connect(ModulesController entity)
    {
        foreach (var tie in _ties ?? NoTies)
            tie.Begin(entity);
    }

    public void StopListening()
    {
        _subscriptions.End();
        foreach (var tie in _ties ?? NoTies)
            tie.End();
    }

    private abstract class Tie
    {
        public abstract void Begin(ModulesController entity);

        public abstract void End();
    }

    private sealed class Tie<TSource, THandler>(THandler handler, Action<TSource, THandler> add, Action<TSource, THandler> remove) : Tie
        where TSource : BaseModule
    {
        private TSource? _source;

        public override void Begin(ModulesController entity)
        {
            var source = entity.GetModule<TSource>();
            if (source == _source)
                return;
            End();
            _source = source;
            if (source is not null)
                add(source, handler);
        }

        public override void End()
        {
            if (_source is not null)
                remove(_source, handler);
            _source = null;
        }
    }
}
