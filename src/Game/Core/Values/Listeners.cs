namespace Quendal.Core;

/// <summary>
/// Holds the listeners of an event that many join and leave in the midst of a fight: an ordinary event copies all the others whenever one leaves.
/// </summary>
internal sealed class Listeners<THandler> where THandler : Delegate
{
    private readonly List<THandler> _all = [];
    private THandler[]? _now;

    /// <summary>Those to tell of what happens now. Who joins or leaves while they are told counts from the next time on.</summary>
    public THandler[] Now => _now ??= [.. _all];

    public void Add(THandler? listener)
    {
        if (listener is null)
            return;
        _all.Add(listener);
        _now = null;
    }

    public void Clear()
    {
        _all.Clear();
        _now = null;
    }

    public void Remove(THandler? listener)
    {
        if (listener is not null && _all.Remove(listener))
            _now = null;
    }
}
