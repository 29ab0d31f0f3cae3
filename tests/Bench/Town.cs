/*
 * Visits the pages, then the windows, then wears and upgrades an item, and treats each as one
 * visit. A visit closes what is open, times the action with one undrawn frame, lets it settle, and
 * paints until the interface is whole. After that it samples memory over idle frames and compares
 * drawn frames with the corridor. The three budgets collect these figures under the name of the
 * visit.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Bench;

/// <summary>Each page and window of the town, and two deeds, with 600 items in the bag: the first opening, a drawn frame, and the memory at rest.</summary>
internal sealed class Town() : RealGame(Past.Hoarder)
{
    private const int RestingFrames = 3 * FramesPerSecond, Turns = 4, HeroPage = 1;

    public override string Name => "town";

    private static WindowManager Windows => Session.Get<WindowManager>();

    protected override void Measure()
    {
        using var openings = new Budget("rules of a first opening or a purchase", 30, "ms");
        using var frames = new Budget("a drawn town frame against the corridor", Corridor.Most, "x");
        using var memory = new Budget("memory a frame in town at rest", 0, "bytes");
        var pages = Session.Pages;
        Wait(3);
        // The lambda shares the loop's variable, which is fine only because the visit calls it
        // before the loop goes on.
        for (var page = 0; page < pages.Object.Children.Count; page++)
            Visit($"page {page}", () => pages.GoTo(page));
        pages.GoTo(pages.StartPage);
        foreach (var window in SceneScreens.All<WindowView>().Select(window => window.ID).Order())
            Visit(window, () => Open(window));

        var detail = Workflow.Instance.ControllerLocator.Get<InventoryItemDetailController>()!;
        pages.GoTo(HeroPage);
        // The item is looked up when the visit runs the lambda, after the windows are closed, so
        // the lookup counts as part of the deed.
        Visit("wearing an item", () => Act(detail.EquipCommand, Session.Get<InventoryService>().Equipments.Value[^1]));
        Visit("upgrading an item", () => Act(detail.UpgradeCommand, Session.Get<EquipService>().Slots[EquipLayer.MeleeWeapon]!));

        void Act(Action deed, EquipItem item)
        {
            // The commands take no argument, so the item has to be set before the deed is done.
            detail.SetItem(item, viewOnly: false, null);
            deed();
        }

        void Visit(string name, Action open)
        {
            // Closing happens outside the measured part, so no visit pays for the windows of the
            // one before.
            CloseAll();
            var opening = Cost.Of(() =>
            {
                open();
                Game.Step(draw: false);
            });
            // Three seconds, or 90 undrawn frames, pass first, so the painting below starts from a
            // settled state.
            Wait(3);
            List<Cost> painting = [];
            // At least one frame is drawn, and more follow while parts are still to be painted.
            // The number of frames and the longest of them go into the details.
            do
                painting.Add(Cost.Of(() => Game.Step()));
            while (!Game.Interface.IsWhole);
            openings.Add(name, opening.Time,
                $"{opening.Thread:N0} ms of the thread; painted in {painting.Count} frames, the longest {painting.Max(frame => frame.Thread):N0} ms");
            Rest(memory, name);
            Corridor.Compare(Game, frames, name, Turns);
        }
    }

    private static void Open(string window)
    {
        // Some windows have an opener of their own. Where there is none, or it leaves the window
        // closed, the window is opened by its ID.
        WindowOpenings.All.GetValueOrDefault(window)?.Invoke();
        if (!Windows.IsOpen(window))
            Windows.OpenWithouthCloseFocussed(window);
    }

    /// <summary>Closing one may bring up the next thing that the town has to say.</summary>
    private void CloseAll()
    {
        // Focus is checked again after 1.5 seconds, 45 frames, because a window may appear only
        // then. The town counts as clear when none has.
        do
        {
            while (Windows.FocusedWindow is { } top)
                Windows.Close(top);
            Wait(1.5f);
        }
        while (Windows.FocusedWindow is not null);
    }

    /// <summary>A countdown writes its text once a second. Spread over all frames, that would hide a leak or pass for one.</summary>
    private void Rest(Budget memory, string name)
    {
        var frames = Enumerable.Range(0, RestingFrames).Select(_ => Cost.Of(() => Game.Step(draw: false))).ToList();
        var (count, bytes) = (frames.Count(frame => frame.Bytes > 0), frames.Sum(frame => frame.Bytes));
        // The middle frame stands for rest: if 3 of 90 frames allocate, the budget gets 0 bytes,
        // while the details still name the 3 and their sum.
        memory.Add(name, Cost.Middle(frames).Bytes, $"{count} of {RestingFrames} frames take {bytes} bytes");
    }
}
