namespace Quendal.Core;

/// <summary>Listeners that stop listening together.</summary>
internal sealed class Subscriptions
{
    private readonly List<Action> _ends = [];

    public void Add<T>(ObservableProperty<T> source, Action<T> listener)
    {
        source.OnValueChanged += listener;
        _ends.Add(() => source.OnValueChanged -= listener);
    }

    public void Add<THandler>(THandler handler, Action<THandler> add, Action<THandler> remove) where THandler : Delegate
    {
        add(handler);
        _ends.Add(() => remove(handler));
    }

    public void End()
    {
        _ends.ForEach(end => end());
        _ends.Clear();
    }
}
