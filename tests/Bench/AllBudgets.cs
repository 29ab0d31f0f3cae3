/*
 * Starts this assembly again through dotnet for each bench, with the bench's name as argument, and
 * passes its output on without the lines that begin with Budget.Indent. The benches run one after
 * the other, so none takes processor time from the next.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>Runs each bench in a process of its own, where first uses are really the first, and prints its budgets without the details.</summary>
internal sealed class AllBudgets(Bench[] benches) : Bench
{
    public override string Name => "budgets";

    private static bool LacksScreen => OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"));

    public override void Run()
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var bench in benches)
            RunAlone(bench);
        Console.WriteLine($"Measured in {Stopwatch.GetElapsedTime(start).TotalSeconds:N0} s on {Environment.ProcessorCount} processors.");
    }

    private static void RunAlone(Bench bench)
    {
        // On Linux without a DISPLAY, xvfb-run goes in front of dotnet and supplies a virtual
        // screen.
        string[] screen = LacksScreen ? ["xvfb-run", "-a", "-s", "-screen 0 1920x1200x24 -noreset"] : [];
        string[] command = [.. screen, "dotnet", typeof(AllBudgets).Assembly.Location, bench.Name];
        using var process = Process.Start(new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true })!;
        // Reads to the end before waiting for the exit: a child that fills the pipe would block,
        // and the wait would not return.
        while (process.StandardOutput.ReadLine() is { } line)
            if (!line.StartsWith(Budget.Indent, StringComparison.Ordinal))
                Console.WriteLine(line);
        process.WaitForExit();
        if (process.ExitCode != 0)
            Console.WriteLine($"The bench {bench.Name} failed with code {process.ExitCode}.");
    }
}
