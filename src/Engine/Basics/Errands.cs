namespace Quendal.Engine;

/// <summary>Work beside the frames that may take long, one piece after the other. Whoever sends it posts the outcome to <see cref="News"/>.</summary>
internal static class Errands
{
    private static Task _last = Task.CompletedTask;

    static Errands() => Statics.OnReset(() => _last = Task.CompletedTask);

    public static Task Send(Action work) => _last = _last.ContinueWith(_ => work(), TaskScheduler.Default);

    /// <summary>For tests, whose frames must not depend on the machine's pace. What takes longer than the limit is not waited for again.</summary>
    public static void Settle(TimeSpan limit)
    {
        if (!_last.Wait(limit))
            _last = Task.CompletedTask;
    }
}
