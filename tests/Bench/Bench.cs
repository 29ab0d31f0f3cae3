namespace Bench;

/// <summary>A few related measurements under one name.</summary>
internal abstract class Bench
{
    public abstract string Name { get; }

    public abstract void Run();

    /// <summary>The best of several repetitions, in microseconds that this thread worked: the machine's other work only ever adds.</summary>
    protected static double Best(Action work, int runs = 200, int warmUp = 50)
    {
        for (var i = 0; i < warmUp; i++)
            work();
        var best = double.MaxValue;
        for (var i = 0; i < runs; i++)
        {
            var start = Cost.ThreadTime;
            work();
            best = Math.Min(best, (Cost.ThreadTime - start) * 1000);
        }
        return best;
    }

    protected static long BytesPerRun(Action work, int runs = 100)
    {
        work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < runs; i++)
            work();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / runs;
    }

    protected static void Print(string what, double microseconds, double byHand) =>
        Console.WriteLine($"{what,-58} {microseconds,10:N1} us   by hand {byHand,10:N1} us   x {microseconds / byHand:N2}");

    protected static void Print(string what, string value) => Console.WriteLine($"{what,-58} {value,10}");
}
