namespace Quendal.Core;

/// <summary>
/// One value that tells its listeners when it changes. They are called in the order of subscription and always find the new value in <see cref="Value"/>.
/// A list changed in place is still the same value: announce it with <see cref="NotifyChange"/> or <see cref="SetValueLaudly"/>.
/// </summary>
internal sealed class ObservableProperty<T>
{
    private static readonly Func<T, T, bool> IsSame = Equality();

    private T _value = default!;

    public event Action<T>? OnValueChanged;

    /// <summary>Setting an equal value notifies nobody.</summary>
    public T Value
    {
        get => _value;
        set
        {
            if (!IsSame(_value, value))
                SetValueLaudly(value);
        }
    }

    public void SetValueSilently(T value) => _value = value;

    /// <summary>Sets the value loudly: notifies the listeners even when nothing changed.</summary>
    public void SetValueLaudly(T value)
    {
        _value = value;
        OnValueChanged?.Invoke(value);
    }

    public void NotifyChange() => OnValueChanged?.Invoke(_value);

    /// <summary>Follows the other's notifications from now on; its present value is not taken over.</summary>
    public void HookTo(ObservableProperty<T> other) => other.OnValueChanged += Follow;

    public void UnhookFrom(ObservableProperty<T> other) => other.OnValueChanged -= Follow;

    private void Follow(T value) => Value = value;

    /// <summary>The type's own equality, except that a vector with a NaN component equals nothing.</summary>
    private static Func<T, T, bool> Equality()
    {
        if (typeof(T) == typeof(Vector3))
            return (Func<T, T, bool>)(object)new Func<Vector3, Vector3, bool>((a, b) => a == b);
        return EqualityComparer<T>.Default.Equals;
    }
}
