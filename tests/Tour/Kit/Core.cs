/*
 * Plays through the shared town with three input devices and takes pictures on the way. Visit
 * loads the town as the main menu, waits until its workflow is done, then runs the mouse, keyboard
 * and pad parts in that order. The parts share one town, so each begins with the page, coins and
 * windows that the one before it left. The conditions given to Until name the state that the last
 * input should have led to.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.UI;

namespace Tour;

/// <summary>What all screens share, used as a player does: the list by mouse, the values by keyboard, the settings by pad.</summary>
internal sealed class Core : Stop
{
    private readonly CoreTown _town = new();

    public override void Visit(Guide guide)
    {
        Scenes.Define(GameScenes.MainMenu, 2, _town.Build);
        Scenes.Load(GameScenes.MainMenu);
        // IsCreated is tested first, so that Instance is read only once there is one.
        guide.Until(() => Workflow.IsCreated && Workflow.Instance.State == WorkflowState.Done);
        guide.Run(0.5f);
        ByMouse(guide);
        ByKeyboard(guide);
        ByPad(guide);
    }

    private void ByMouse(Guide guide)
    {
        guide.Resize(1080, 1920);
        var (pages, tabs) = (World.First<PageScroller>()!, World.All<FooterMenuButton>().ToArray());
        // Pages 0, 3 and 4 are the town's empty ones; 1 holds the list and 2 the values, so those
        // stay open.
        foreach (var page in (int[])[0, 3, 4])
            tabs[page].HandleLock(true);
        Hand.Click(guide, (Node)tabs[0].Object);
        guide.Picture("mouse-locked", 1080, 1920);
        // The click on locked tab 0 must leave the values page, 2, in place.
        guide.Until(() => pages.Page == 2, 0);
        tabs[3].BreakLock();
        guide.Run(0.8f);
        guide.Picture("mouse-unlocking", 1080, 1920);
        guide.Run(0.3f);
        guide.Until(() => tabs[3].Object.Get<Button>()!.Interactable, 0);
        Hand.Click(guide, (Node)tabs[1].Object);
        guide.Until(() => pages.Page == 1, 0);
        guide.Run(0.5f);
        Hand.Click(guide, Entry(3));
        guide.Until(() => Entry(3).Get<ListItemController>()!.Selected.Value, 0);
        guide.Picture("mouse-list", 1080, 1920);
        Hand.Click(guide, _town.OnlyWeapons);
        guide.Run(0.3f);
        // Entry 3 is the plain chest and entry 2 the five arrows, so the weapon filter has to hide
        // the first and keep the second.
        guide.Until(() => !Entry(3).Active && Entry(2).Active, 0);
        guide.Picture("mouse-filter", 1080, 1920);
    }

    private void ByKeyboard(Guide guide)
    {
        guide.Resize(1280, 720);
        // The mouse part ends on the list, page 1; one page on lie the values and the three
        // buttons used below.
        Hand.Tap(guide, Key.PageDown);
        guide.Run(0.3f);
        (_town.Progress.Progress.Value, _town.Timer.RemainingTime.Value) = (0.65f, 7);
        Go(_town.Earn, Letters);
        Hand.Tap(guide, Key.Space);
        guide.Picture("keys-counting", 1280, 720);
        guide.Run(1);
        // One press adds 250, so this holds only if the press counted once, from zero.
        guide.Until(() => _town.Coins.Value.Value == 250, 0);
        Go(_town.Ask, Arrows);
        Hand.Tap(guide, Key.Enter);
        guide.Run(0.3f);
        Hand.Tap(guide, Key.Escape);
        // The question must outlast the Escape, since its positive button is sought next.
        guide.Until(() => Windows.IsDialogOpened, 0);
        guide.Picture("keys-dialog", 1280, 720);
        Go((Node)Windows.Dialog!.GetButtonInfo(Dialog.ButtonType.Positive).Parent, Letters);
        Hand.Tap(guide, Key.Space);
        guide.Run(0.3f);
        guide.Until(() => Windows.FocusedWindow is null, 0);
        guide.Picture("keys-message", 1280, 720);
        guide.Run(2);

        // Go pushes along one axis at a time, so Y matters only where X is 0.
        void Letters(Vector2 way) => Hand.Tap(guide, way.X < 0 ? Key.A : way.X > 0 ? Key.D : way.Y < 0 ? Key.S : Key.W);
        void Arrows(Vector2 way) => Hand.Tap(guide, way.X < 0 ? Key.LeftArrow : way.X > 0 ? Key.RightArrow : way.Y < 0 ? Key.DownArrow : Key.UpArrow);
    }

    private void ByPad(Guide guide)
    {
        guide.Resize(720, 1280);
        Go(_town.Settings, way => Hand.Push(guide, way));
        Hand.Tap(guide, "buttonSouth");
        guide.Run(0.3f);
        guide.Picture("pad-sound", 720, 1280);
        Hand.Tap(guide, "rightShoulder");
        guide.Until(() => _town.Tabs.Selected == 1, 0);
        var quality = World.First<QualitySettingsView>()!;
        var next = quality.Object.GetBelow<Button>().Last();
        Go(next.Node, way => Hand.Push(guide, way));
        Hand.Tap(guide, "buttonSouth");
        guide.Picture("pad-graphics", 720, 1280);
        Hand.Tap(guide, "rightShoulder");
        Hand.Click(guide, _town.Code);
        Devices.Typed = "wick s";
        guide.Run(0.04f);
        Devices.Typed = "";
        Hand.Tap(guide, Key.Backspace);
        guide.Picture("pad-typing", 720, 1280);
        Hand.Tap(guide, Key.Escape);
        Hand.Tap(guide, "buttonEast");
        // From the third tab, one East press has to lead back to the first, and only the next one
        // closes the window.
        guide.Until(() => _town.Tabs.Selected == 0, 0);
        Hand.Tap(guide, "buttonEast");
        guide.Run(0.3f);
        guide.Until(() => Windows.FocusedWindow is null, 0);
        guide.Picture("pad-back", 720, 1280);
    }

    private static WindowManager Windows => Session.Get<WindowManager>();

    private Node Entry(int index) => (Node)_town.Goods.Object.Get<ListView>()!.GetItemController(index)!.Object;

    /// <summary>Jumps from control to control until the pointer lies on the one that is wanted.</summary>
    private static void Go(Node goal, Action<Vector2> push)
    {
        // Corners and pointer are read anew on each pass, since a push moves the pointer. The test
        // comes before the push, so the goal has to be reached within seven pushes; otherwise an
        // error is logged and the caller goes on.
        for (var jumps = 0; jumps < 8; jumps++)
        {
            var (corners, at) = (goal.Corners, World.First<VirtualCursor>()!.Position);
            if (new Rect(corners.LowerLeft, corners.UpperRight - corners.LowerLeft).Contains(at))
                return;
            var way = corners.Center - at;
            // The longer axis wins: a distance of (300, -120) gives the push (1, 0), and (50,
            // -120) gives (0, -1). Equal lengths go vertical.
            push(MathF.Abs(way.X) > MathF.Abs(way.Y) ? new Vector2(MathF.Sign(way.X), 0) : new Vector2(0, MathF.Sign(way.Y)));
        }
        Log.Error($"The pointer does not find to {goal.Path}");
    }
}
