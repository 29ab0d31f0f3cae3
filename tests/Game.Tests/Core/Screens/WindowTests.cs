/*
 * Checks how WindowManager opens, stacks and closes windows, together with the back action,
 * closing effects, pausing and dialogs. Open builds a stage with Map, Shop and Settings and
 * fetches the manager from the workflow's container, so it must run before _windows or Window is
 * used; the dialog test builds its own stage. Results are read from the pages, the focused window
 * or a log of events.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class WindowTests
{
    private readonly Page _map = new(), _shop = new(), _settings = new();
    private WindowManager _windows = null!;

    [Fact]
    public void The_back_action_walks_from_window_to_window()
    {
        using var host = new TestHost();
        Open(host);
        List<string> log = [];
        _windows.OnOpened += window => log.Add($"+{window.ID}");
        _windows.OnClosed += window => log.Add($"-{window.ID}");
        _windows.DefaultWindow = Window("Map");
        _windows.CloseWindow = Window("Settings");

        _windows.Open("Map");
        _windows.Open("Shop");
        // Closing Shop falls back to DefaultWindow. The next back action closes that default
        // window itself, and then CloseWindow opens instead, so Map does not simply reopen.
        FocusManager.Close();
        Assert.Equal(["+Map", "-Map", "+Shop", "-Shop", "+Map"], log);

        log.Clear();
        FocusManager.Close();
        Assert.Equal(["-Map", "+Settings"], log);

        log.Clear();
        // The error must be announced before the call that causes it. An unknown ID still closes
        // the focused Settings and then opens the default window.
        host.ExpectError("no window \"Attic\"");
        _windows.Open("Attic");
        Assert.Equal(["-Settings", "+Map"], log);
        Assert.True(_map.IsShowed);
        Assert.False(_settings.IsShowed);
    }

    [Fact]
    public void A_window_on_top_leaves_the_lower_one_open()
    {
        using var host = new TestHost();
        Open(host);
        _windows.Open("Map");
        _windows.OpenWithouthCloseFocussed("Shop");
        Assert.True(_map.IsShowed && _shop.IsShowed);

        // Open closes only the focused window, here Shop. Map stays open beneath, so closing
        // Settings gives it the focus again.
        _windows.Open("Settings");
        Assert.False(_shop.IsShowed);
        FocusManager.Close();
        Assert.True(_windows.IsFocusedWindow("Map"));
    }

    [Fact]
    public void A_window_opened_again_while_it_closes_stays()
    {
        using var host = new TestHost();
        Action? endOfEffect = null;
        SimpleWindowViewTransition closing = null!;
        // The lambda refers to the transition it belongs to, hence the variable declared first. It
        // keeps InvokeCallback instead of calling it, so the closing effect lasts until the test
        // ends it.
        closing = new SimpleWindowViewTransition { StartEffect = () => endOfEffect = closing.InvokeCallback };
        Open(host, closing);

        _windows.Open("Map");
        FocusManager.Close();
        Assert.True(_map.IsShowed);
        _windows.Open("Map");
        // This end belongs to the closing that the second Open overtook. It must not hide the
        // window that is now open again.
        endOfEffect!();
        Assert.True(_map.IsShowed);

        _windows.OpenWithouthCloseFocussed("Shop");
        FocusManager.Close();
        FocusManager.Close();
        // The first two calls close Shop and then Map, whose effect is still running. The third
        // arrives in that state and must do no harm; focus is gone at once, but Map hides only
        // when the effect ends.
        FocusManager.Close();
        Assert.Null(_windows.FocusedWindow);
        endOfEffect();
        Assert.False(_map.IsShowed || _shop.IsShowed);
    }

    [Fact]
    public void Open_windows_stop_the_game()
    {
        using var host = new TestHost();
        Open(host, null, new PreparePausables());
        Assert.Equal(1, Clock.Scale);
        _windows.Open("Map");
        Assert.Equal(0, Clock.Scale);
        // Changing the unpaused scale while a window is open must not start the game. Moving from
        // Map to Shop keeps it stopped too, and the 2 takes effect when the last window closes.
        PauseController.Instance.UnpausedTimeScale = 2;
        _windows.Open("Shop");
        Assert.Equal(0, Clock.Scale);
        FocusManager.Close();
        Assert.Equal(2, Clock.Scale);

        _windows.Open("Map");
        Scenes.Define("Next", 8, () => []);
        // Loading a scene with a window still open must not leave the clock stopped; the scale
        // becomes 1, not the 2 set earlier.
        host.Load("Next");
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void A_dialog_is_answered_before_anything_else()
    {
        using var host = new TestHost();
        List<string> log = [];
        Dialog dialog = null!;
        var yes = Kit.Button(() => dialog.UI_PositiveClick(), -100);
        var no = Kit.Button(() => dialog.UI_NegativeClick(), 100);
        var (text, title, yesText, noText) = (Kit.Text(), Kit.Text(), Kit.Text("Yes"), Kit.Text("No"));
        dialog = new Dialog
        {
            _text = text,
            _title = title,
            _header = new Node(),
            _positiveButton = new(yes, yesText, new Image()),
            _negativeButton = new(no, noText, new Image()),
        };
        var window = new Node
        {
            Name = "Dialog",
            Components = { new WindowView { _id = "Dialog", Views = [dialog] }, dialog },
            Children = { new Node { Name = "Content", Active = false, Size = new Vector2(600), Children = { yes, no } } },
        };
        _windows = Stage.Open(host, [Stage.Window("Map", _map), window], new SetDialogWindow { _dialog = dialog }).DIContainer.Get<WindowManager>()!;
        host.Step();

        _windows.Open("Map");
        _windows.OpenDialog("Leave?", Dialog.ResultType.YesOrNo, () => _windows.OpenDialog("Sure?", Dialog.ResultType.OK, () => log.Add("left")),
            () => log.Add("stayed"), "Leave");
        // The back action must not close a dialog that waits for an answer. The positive button
        // carries the label passed in, while the negative one keeps its own "No".
        FocusManager.Close();
        Assert.True(_windows.IsDialogOpened && no.ActiveInScene);
        Assert.Equal(("Leave?", "Leave", "No"), (text.Text, yesText.Text, noText.Text));

        // The answer's callback opens the second dialog in the same window, so closing the first
        // must not take the second down with it.
        host.Click(yes);
        Assert.Equal(("Sure?", false), (text.Text, no.ActiveInScene));
        host.Click(yes);
        Assert.Equal(["left"], log);
        Assert.True(_windows.IsFocusedWindow("Map"));
        FocusManager.Close();
        Assert.Null(_windows.FocusedWindow);
    }

    private void Open(TestHost host, BaseWindowViewTransition? closing = null, params BaseWorkflowComponent[] steps)
    {
        var map = Stage.Window("Map", _map, closing);
        // The transition is handed to the window and also placed on its node as a component. Only
        // Map gets one; Shop and Settings close without an effect.
        if (closing is not null)
            map.Components.Add(closing);
        var workflow = Stage.Open(host, [map, Stage.Window("Shop", _shop), Stage.Window("Settings", _settings)], steps);
        _windows = workflow.DIContainer.Get<WindowManager>()!;
    }

    /// <summary>
    /// Looks in the running workflow's locator, so a stage must be open; an unknown ID comes back
    /// as null despite the "!".
    /// </summary>
    private static WindowView Window(string id) => Workflow.Instance.ViewLocator.Get<WindowView>(id)!;
}
