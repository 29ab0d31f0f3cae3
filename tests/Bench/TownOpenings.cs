/*
 * Opens the windows, turns the pages and performs two deeds in a test session, without a real
 * window. Each step is timed once for its first cost and three more times for its later cost, then
 * the host settles and its idle allocations are counted. Local functions share the session's host
 * and window manager, and every timing starts by closing the focused windows.
 */
using System.Diagnostics;
using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Bench;

/// <summary>Each window and page of the town, and two deeds, with 600 items in the bag: the time with the first frame, and the memory at rest.</summary>
internal sealed class TownOpenings : Bench
{
    /// <summary>
    /// Steps given to the host before each timing and before the rest is sampled, so that what an
    /// action sets going does not spill into the next figure.
    /// </summary>
    private const int SettlingFrames = 150;
    private const int RestingFrames = 100;
    private const int HeroPage = 1;

    public override string Name => "town";

    public override void Run()
    {
        using var session = new Session(seed: 1, Past.Hoarder);
        var host = session.Host;
        host.Until(() => Session.IsInTown, limit: 20);
        var windows = Session.Get<WindowManager>();
        foreach (var window in SceneScreens.All<WindowView>().Select(window => window.ID).Order())
            Measure($"Opening {window}", () => Open(window));

        var pages = World.First<HorizontalScrollSnapValidator>()!._scrollSnap;
        for (var page = 0; page < pages.Object.Children.Count; page++)
            Measure($"Turning to page {page}", () => pages.GoTo(page));

        var detail = Workflow.Instance.ControllerLocator.Get<InventoryItemDetailController>()!;
        pages.GoTo(HeroPage);
        // The last item is looked up at each of the four timings, so a change in the bag's order
        // can bring a different one.
        Measure("Wearing an item", () => Act(detail.EquipCommand, Session.Get<InventoryService>().Equipments.Value[^1]));
        Measure("Upgrading an item", () => Act(detail.UpgradeCommand, Session.Get<EquipService>().Slots[EquipLayer.MeleeWeapon]!));

        void Act(Action deed, EquipItem item)
        {
            detail.SetItem(item, viewOnly: false, null);
            deed();
        }

        void Open(string window)
        {
            // The opener, if the window has one, goes first; opening by ID is the fallback when
            // the window is still closed.
            WindowOpenings.All.GetValueOrDefault(window)?.Invoke();
            if (!windows.IsOpen(window))
                windows.OpenWithouthCloseFocussed(window);
        }

        void Measure(string name, Action step)
        {
            var first = Time(step);
            // The least of three repeats is the one least disturbed by other work of the machine.
            // The first run stays apart, as it alone pays for what is made once.
            var later = Enumerable.Range(0, 3).Min(_ => Time(step));
            host.Step(SettlingFrames);
            Print(name, $"first {first,5:N1} ms, later {later,5:N1} ms, {AtRest()}");
        }

        // A countdown writes its text once a second or a minute. Spread over all frames, that would hide a leak or pass for one.
        string AtRest()
        {
            // One step is one sample, without a warm-up, so that a single frame's allocation is
            // seen by itself. Sorting puts the quiet frames first.
            var frames = Enumerable.Range(0, RestingFrames).Select(_ => BytesPerRun(() => host.Step(), runs: 1, warmUp: false)).Order().ToList();
            // Index 50 of the 100 sorted samples is the middle. With two busy frames it is 0, and
            // the count and the sum still show those two.
            return $"{frames[RestingFrames / 2]} bytes a frame; {frames.Count(bytes => bytes > 0)} of {RestingFrames} frames take {frames.Sum()} bytes";
        }

        double Time(Action step)
        {
            // Closing and settling come before the timestamp, so only the step and one frame after
            // it are timed.
            while (windows.FocusedWindow is { } top)
                windows.Close(top);
            host.Step(SettlingFrames);
            var start = Stopwatch.GetTimestamp();
            step();
            host.Step();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
