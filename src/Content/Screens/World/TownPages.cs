/*
 * Puts the pages into one scroller and gives each entry of Tabs a footer button. A press sends the
 * scroller to the tab's index; the scroller's PageChanged runs guard.Selected, and the buttons
 * listen to the guard's event to open or close their tabs. Page, lock, tab and button go by the
 * same index, so their orders must agree.
 */
using Quendal.Core;

namespace Quendal.Content;

/// <summary>The pages of the town side by side, with their tabs along the lower edge. A page that is none yet stays locked.</summary>
internal static class TownPages
{
    private static readonly (Sprite Icon, string Title)[] Tabs =
    [
        (Icons.Shop, "ui/page_shop"), (Icons.Hero, "ui/page_heroes"), (Icons.World, "ui/page_world"), (Icons.Events, "ui/page_events"), (Icons.Perks, "ui/page_perks"),
    ];

    /// <param name="pages">In the order of the tabs; null for one that is not built.</param>
    /// <param name="home">The page one begins on.</param>
    public static Node[] Build(int home, params Node?[] pages)
    {
        var scroller = new PageScroller { StartPage = home };
        // A null page becomes a lock: shop, null, world, null, null gives false, true, false,
        // true, true.
        var guard = new HorizontalScrollSnapValidator { _scrollSnap = scroller, Locks = [.. pages.Select(page => page is null)] };
        scroller.PageChanged = guard.Selected;
        var source = new SoundSource { Output = Mixer.Main.Sound };
        var breaking = new UnlockAnimationSound { _audioSource = source, _crack = Sounds.LockOpen, _falldown = Sounds.ChestLocked };
        var room = new Node { Name = "Pages", Components = { scroller, guard, source, breaking } }.Over();
        // Tab reads pages[index] for each of the five tabs, so fewer than five pages throw here.
        var tabs = Tabs.Select((tab, i) => Tab(tab.Icon, tab.Title, i)).ToArray();
        // An empty node takes the place of a null page, so that those after it keep their index.
        foreach (var page in pages)
            room.Children.Add(page ?? new Node { Name = "Unbuilt" });
        return [room, Kit.Footer(tabs)];

        PageTab Tab(Sprite icon, string title, int index)
        {
            var tab = new PageTab(icon, title);
            tab.Control.Clicked = () => scroller.GoTo(index);
            var padlock = Motions.Unlock((Node)tab.Lock.Object, breaking);
            var button = new FooterMenuButton
            {
                Page = index,
                _button = tab.Control,
                _icon = tab.Icon,
                _lock = tab.Lock,
                _lockAnimator = padlock,
                _lockBreakAnimationLength = Motions.UnlockTime,
                _scrollSnapValidator = guard,
                _locked = pages[index] is null,
                OnSelected = () => tab.IsOpen = true,
                OnDeselected = () => tab.IsOpen = false,
            };
            guard.OnSelectionPageChnaged += button.HandleChangedPage;
            // The event tells only of later changes, so the button has to be given the first page
            // by hand.
            button.HandleChangedPage(home);
            tab.Components.Add([padlock, button, new DisabledButtonClick { OnDisabledButtonClick = SharedParts.SayUnbuilt }]);
            return tab;
        }
    }
}
