namespace Quendal.Engine;

/// <summary>
/// A requested asset. It is loaded within the call, so nothing built from it is ever incomplete; <see cref="Completed"/> is raised in a later frame.
/// </summary>
public sealed class AssetHandle<T> : IOperation where T : class
{
    private readonly Action<T>? _discard;

    internal AssetHandle(Action<T>? discard = null) => _discard = discard;

    /// <summary>Never called once the handle is released.</summary>
    public event Action? Completed;

    /// <summary>True until the handle is released.</summary>
    public bool IsValid { get; private set; } = true;

    public bool IsDone { get; private set; }

    public bool Succeeded => Result is not null;

    /// <summary>Null after a failure: the caller goes on without the asset.</summary>
    public T? Result { get; private set; }

    /// <summary>Also destroys what was created. Harmless when that is gone already, and the second time.</summary>
    public void Release()
    {
        if (!IsValid)
            return;
        IsValid = false;
        if (Result is { } result)
            _discard?.Invoke(result);
        Result = null;
    }

    internal void Complete(Func<T?> load)
    {
        if (!IsValid)
            return;
        try
        {
            Result = load();
        }
        catch (Exception failure)
        {
            Log.Error("An asset could not be made", failure);
        }
        IsDone = true;
        News.Post(() =>
        {
            if (IsValid)
                Completed?.Invoke();
        });
    }
}
