/*
 * Drives tabs, snapped pages, the town's footer and the tablet page width through components
 * placed in a test host. Each test builds a small scene with Stage.Open, acts by click, key or
 * direct call, and moves time on with host.Step, where one step is 0.02 seconds. Results are read
 * from the components' state or from lists that their callbacks fill.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.UI;

namespace Game.Tests.Core;

public class TabTests
{
    [Fact]
    public void Tabs_turn_by_click_and_page_keys_and_return_by_the_back_action()
    {
        using var host = new TestHost();
        var panel = new TabsPanelController { _tabsCount = 3 };
        Page[] pages = [new(), new(), new()];
        TabController[] tabs = [new(), new(), new()];
        var looks = new bool[3];
        // The index i both sets the buttons 200 apart and is captured by the callback, so looks[i]
        // tells how the button of page i is drawn.
        Node[] buttons = [.. tabs.Select((tab, i) =>
        {
            var view = new TabView { OnIsSelectedChanged = selected => looks[i] = selected };
            return Kit.Button(view.UI_Click, x: 200 * i, 0, tab, view);
        })];
        Stage.Open(host,
        [
            new Node
            {
                Components =
                {
                    panel,
                    new TabsPanelView { _tabControllers = [.. tabs], _tabContentViews = [.. pages], Focusable = true, SelectIndexOnShow = 0 },
                },
                Children =
                {
                    Kit.Content([.. buttons, .. pages.Select(page => new Node { Components = { page }, Children = { new Node { Active = false } } })]),
                },
            },
        ], new PrepareInputManager());
        World.First<InputManager>()!.Initialize(Workflow.Instance, null, isMenu: true);
        host.Step();
        Assert.Equal("0", Shown());

        host.Click(buttons[1]);
        Assert.Equal("1", Shown());
        host.Press(Key.PageDown);
        Assert.Equal("2", Shown());
        host.Press(Key.PageDown);
        Assert.Equal("2", Shown());

        // Tab 1 lies between the current tab 2 and tab 0. PageUp must neither enter it nor jump
        // over it to 0, and a click on it must do nothing, so 2 stays shown.
        panel.TabsData[1].IsInteactible.Value = false;
        host.Press(Key.PageUp);
        host.Click(buttons[1]);
        Assert.Equal("2", Shown());

        FocusManager.Close();
        Assert.Equal("0", Shown());
        Assert.False(FocusManager.Contains<TabsPanelView>());

        string Shown()
        {
            // Joins the indices of the shown pages, so two pages open at once would read "01" and
            // fail the caller's comparison. The assert below also demands that the buttons' looks
            // agree with the pages.
            var shown = string.Concat(Enumerable.Range(0, 3).Where(i => pages[i].IsShowed));
            Assert.Equal(shown, string.Concat(Enumerable.Range(0, 3).Where(i => looks[i])));
            return shown;
        }
    }

    [Fact]
    public void A_locked_page_snaps_back()
    {
        using var host = new TestHost();
        HorizontalScrollSnapValidator pages = null!;
        List<int> heard = [];
        // Scroller and validator need each other, so the lambda captures the variable pages, which
        // is null until the next statement. No page may change before that.
        var scroller = new PageScroller { PageChanged = page => pages.Selected(page) };
        pages = new HorizontalScrollSnapValidator { _scrollSnap = scroller, Locks = [false, false, false], OnSelectionPageChnaged = heard.Add };
        var (icon, padlock) = (new Image(), new Image());
        var button = new Button();
        var footer = new FooterMenuButton
        {
            Page = 2,
            _locked = true,
            _lockBreakAnimationLength = 0.5f,
            _button = button,
            _icon = icon,
            _lock = padlock,
            _scrollSnapValidator = pages,
        };
        Stage.Open(host,
        [
            new Node { Size = new Vector2(800), Components = { scroller }, Children = { new Node(), new Node(), new Node() } },
            new Node { Components = { pages, footer, button, icon }, Children = { padlock } },
        ]);

        scroller.GoTo(1);
        // Locks began as all false; the footer button has locked its own page 2 since. The
        // validator sends the scroller back to 1, and neither the refused page nor the return to 1
        // is heard.
        scroller.GoTo(2);
        Assert.Equal(1, scroller.Page);
        Assert.Equal([1], heard);
        Assert.False(button.Interactable || icon.Enabled);

        footer.BreakLock();
        // 20 steps are 0.4 seconds, short of the 0.5 second animation, so the page is still
        // locked. Ten more make 0.6 and the lock is gone.
        host.Step(20);
        Assert.True(pages.Locks[2]);
        host.Step(10);
        Assert.False(pages.Locks[2] || padlock.Enabled);
        scroller.GoTo(2);
        Assert.Equal([1, 2], heard);
    }

    [Fact]
    public void Leaving_the_world_page_closes_its_tab_and_rests_the_camera_until_one_comes_back()
    {
        using var host = new TestHost();
        var camera = new Camera();
        TownPage[] pages = [.. Enumerable.Range(0, 5).Select(_ => new TownPage(Icons.Shop, "", Color.White, new Node()))];
        Stage.Open(host, [new Node { Components = { camera } }, TownPages.Build(pages)]);
        // The tabs come in the order in which World.All finds the buttons. The indexing below
        // relies on that being the page order.
        var tabs = World.All<FooterMenuButton>().Select(button => (PageTab)button.Object).ToArray();
        Assert.True(tabs[TownPages.Home].IsOpen);

        host.Click(tabs[0]);
        host.Step(20);
        Assert.Equal([true, false, false, false, false], tabs.Select(tab => tab.IsOpen));
        Assert.False(camera.Enabled);

        host.Click(tabs[TownPages.Home]);
        host.Step(20);
        Assert.True(camera.Enabled);
    }

    [Theory]
    [InlineData(1080, 1920, 1080)]
    [InlineData(1280, 720, 1000)]
    public void In_a_wide_window_a_page_is_a_column(float width, float height, float expected)
    {
        using var host = new TestHost();
        // The size must be set before the scene opens. The tall window's 1080 is more than the
        // column's 1000 and is still filled, so merely capping the width at 1000 would fail the
        // first case.
        Screen.Size = new Vector2(width, height);
        var page = new Node { Anchor = Anchor.Fill };
        page.Components.Add(new RectTransformWidthOnTablet { _content = page, _widthOnTablet = 1000 });
        Stage.Open(host, [new Node { Anchor = Anchor.Fill, Children = { page } }]);
        Assert.Equal(expected, page.Rect.Width, 0.1f);
    }
}
