using System.Diagnostics;
using Playing;
using Quendal.Core;

namespace Bench;

/// <summary>Opening each window of the town with 600 items in the bag, its first frame included, and what it then allocates at rest.</summary>
internal sealed class TownOpenings : Bench
{
    private const int SettlingFrames = 150;

    public override string Name => "town";

    public override void Run()
    {
        using var session = new Session(seed: 1, Past.Hoarder);
        var host = session.Host;
        host.Until(() => Session.IsInTown, limit: 20);
        var windows = Session.Get<WindowManager>();
        foreach (var window in SceneScreens.All<WindowView>().Select(window => window.ID).Order())
        {
            var first = Open(window);
            var later = Enumerable.Range(0, 3).Min(_ => Open(window));
            host.Step(SettlingFrames);
            Print($"Opening {window}", $"first {first,5:N1} ms, later {later,5:N1} ms, {BytesPerRun(() => host.Step())} bytes a frame");
        }

        double Open(string window)
        {
            while (windows.FocusedWindow is { } top)
                windows.Close(top);
            host.Step(SettlingFrames);
            var start = Stopwatch.GetTimestamp();
            WindowOpenings.All.GetValueOrDefault(window)?.Invoke();
            if (!windows.IsOpen(window))
                windows.OpenWithouthCloseFocussed(window);
            host.Step();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
