using Quendal.Core;
using Quendal.UI;

namespace Playing;

/// <summary>
/// Goes through every page and window of the running scene, in all languages, and logs each text that cannot be read. A new window is found by
/// itself; one that shows nothing until it is given something needs a line in <see cref="WindowOpenings"/>.
/// </summary>
/// <param name="wait">Lets so many seconds pass.</param>
internal sealed class ScreenWalk(Action<float> wait)
{
    private readonly HashSet<string> _faults = [];

    /// <summary>Names of the windows and pages to visit ("page-0" is the first page); empty for all.</summary>
    public string[] Only { get; init; } = [];

    /// <summary>Called for each screen while it is open, with its name and the language's code.</summary>
    public Action<string, string>? Seen { get; init; }

    private static WindowManager Windows => Workflow.Instance.DIContainer.Get<WindowManager>()!;

    public void Walk()
    {
        foreach (var _ in Tongue.Each())
            WalkOnce();
    }

    /// <summary>In the present language only.</summary>
    public void WalkOnce()
    {
        WalkPages();
        foreach (var window in SceneScreens.All<WindowView>().Select(window => window.ID).Where(IsWanted).Order())
            Visit(window);
    }

    private bool IsWanted(string name) => Only.Length == 0 || Only.Contains(name);

    private void WalkPages()
    {
        if (World.First<HorizontalScrollSnapValidator>()?._scrollSnap is not { } pages)
        {
            Look("scene");
            return;
        }

        foreach (var page in Enumerable.Range(0, pages.Object.Children.Count).Where(page => IsWanted($"page-{page}")))
        {
            pages.GoTo(page);
            wait(0.6f);
            Look($"page-{page}");
        }
        pages.GoTo(pages.StartPage);
    }

    private void Visit(string window)
    {
        if (WindowOpenings.All.TryGetValue(window, out var open))
            open();
        if (!Windows.IsOpen(window))
            Windows.OpenWithouthCloseFocussed(window);
        wait(WindowOpenings.Slow.GetValueOrDefault(window, 0.6f));
        if (Windows.IsFocusedWindow(window))
            TurnPages(window);
        else
            Log.Error($"{window} does not stay open: it needs a line in {nameof(WindowOpenings)}");
        for (var most = 200; Windows.FocusedWindow is { } top && most > 0; most--)
            Windows.Close(top);
        wait(0.35f);
    }

    private void TurnPages(string window)
    {
        Look(window);
        var tabs = World.All<TabsPanelController>().Find(tabs => tabs.Object.GetAbove<WindowView>()?.ID == window);
        for (var page = 1; page < tabs?.TabsData.Count; page++)
        {
            tabs.Select(page);
            wait(0.6f);
            Look(window, $"{window}-{page + 1}");
        }
    }

    /// <param name="picture">Null for the name.</param>
    private void Look(string name, string? picture = null)
    {
        if (!IsWanted(name))
            return;
        foreach (var fault in Legibility.Faults().Where(_faults.Add))
            Log.Error($"{picture ?? name} in {Localization.CurrentLanguage} at {Screen.Size.X} x {Screen.Size.Y}: {fault}");
        Seen?.Invoke(picture ?? name, Localization.CurrentLanguage);
    }
}
