namespace Quendal.Engine;

/// <summary>
/// Something that the start needs, made on a spare processor while the window opens. It may depend on nothing but code and shipped files: no scene object,
/// no dice of the game, no setting.
/// </summary>
public sealed class HeadStart<T>(Func<T> make)
{
    private Task<T>? _begun;

    public void Begin() => _begun = Task.Factory.StartNew(make, TaskCreationOptions.LongRunning);

    /// <summary>Waits for what was begun, and throws what that threw. Without a beginning, and every later time, it is made now.</summary>
    public T Take()
    {
        (var task, _begun) = (_begun, null);
        return task is null ? make() : task.GetAwaiter().GetResult();
    }
}

public static class HeadStart
{
    /// <summary>
    /// Does these one after the other on a spare processor, for the caches that they fill. One that fails ends the rest: the game meets the same
    /// failure when it does the work itself.
    /// </summary>
    public static void Warm(params Action[] errands) => Task.Factory.StartNew(() => Run(errands), TaskCreationOptions.LongRunning);

    private static void Run(Action[] errands)
    {
        try
        {
            foreach (var errand in errands)
                errand();
        }
        catch (Exception)
        {
            // reported by whoever needs the result
        }
    }
}
