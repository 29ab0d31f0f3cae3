using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>What a piece of work took. A busy machine stretches its time far more than the processors' work.</summary>
/// <param name="Time">Milliseconds on the clock.</param>
/// <param name="Thread">Milliseconds that the game's own thread worked; the clock's where the system does not tell.</param>
/// <param name="Work">Milliseconds of all processors together, those that draw in software included.</param>
/// <param name="Bytes">Allocated by the game's own thread.</param>
/// <param name="Compiling">Milliseconds in which that thread waited for methods to be compiled.</param>
/// <param name="Collecting">Milliseconds in which it stood still for the garbage collector.</param>
internal readonly partial record struct Cost(double Time, double Thread, double Work, long Bytes, double Compiling, double Collecting)
{
    private const int ThreadClock = 3;

    /// <summary>Milliseconds that this thread has worked.</summary>
    public static double ThreadTime =>
        OperatingSystem.IsLinux() && ReadClock(ThreadClock, out var own) == 0 ? own.Seconds * 1e3 + own.Nanoseconds / 1e6
            : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    private static Cost SoFar
    {
        get
        {
            var time = Stopwatch.GetElapsedTime(0).TotalMilliseconds;
            return new Cost(time, ThreadTime, Environment.CpuUsage.TotalTime.TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread(),
                JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.GetTotalPauseDuration().TotalMilliseconds);
        }
    }

    public static Cost Of(Action work)
    {
        var before = SoFar;
        work();
        var after = SoFar;
        return new Cost(after.Time - before.Time, after.Thread - before.Thread, after.Work - before.Work, after.Bytes - before.Bytes,
            after.Compiling - before.Compiling, after.Collecting - before.Collecting);
    }

    /// <summary>The median of each measure.</summary>
    public static Cost Middle(List<Cost> costs)
    {
        return new Cost(Of(cost => cost.Time), Of(cost => cost.Thread), Of(cost => cost.Work), Of(cost => cost.Bytes),
            Of(cost => cost.Compiling), Of(cost => cost.Collecting));

        T Of<T>(Func<Cost, T> measure) => costs.Select(measure).Order().ElementAt(costs.Count / 2);
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment moment);

    private readonly record struct Moment(long Seconds, long Nanoseconds);
}
