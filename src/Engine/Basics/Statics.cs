namespace Quendal.Engine;

/// <summary>Classes with static state register here how it is reset, so that one test, or one restart of the engine, leaves nothing to the next.</summary>
public static class Statics
{
    private static readonly List<Action> Resets = [];

    /// <summary>Register once, from a static constructor or field.</summary>
    public static void OnReset(Action reset)
    {
        lock (Resets)
            Resets.Add(reset);
    }

    /// <summary>Runs all resets, the last registered first.</summary>
    internal static void Reset()
    {
        for (var i = Resets.Count - 1; i >= 0; i--)
            Resets[i]();
    }
}
