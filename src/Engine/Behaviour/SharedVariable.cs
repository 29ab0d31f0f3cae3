namespace Quendal.Engine;

/// <summary>A value that the tasks of a tree hand to each other. It reads null once the object it holds no longer exists.</summary>
public class SharedVariable<T>
{
    private T? _value;

    public SharedVariable() { }

    public SharedVariable(T? value) => _value = value;

    public T? Value
    {
        get => typeof(T).IsValueType || _value.Exists() ? _value : default;
        set => _value = value;
    }

    /// <summary>Makes a new variable: tasks that are to share one take the same variable instead.</summary>
    public static implicit operator SharedVariable<T>(T? value) => new(value);
}
