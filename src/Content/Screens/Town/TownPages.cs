/*
 * Builds the town from its pages: a scroller that holds them side by side, a footer with a tab for
 * each, and a night backdrop behind. A press on a tab sends the scroller to its page; the scroller
 * reports page changes to the guard, and each tab's button listens to the guard's event to open or
 * close its tab. The guard also holds one lock per page. IsHome and Open find that guard in the
 * running world.
 */
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The pages of the town side by side, with their tabs.</summary>
internal static class TownPages
{
    /// <summary>The page one begins on, and others that something leads to.</summary>
    public const int Home = 2, Shop = 0, Heroes = 1, Perks = 4;

    /// <summary>
    /// False too while there is no town.
    /// </summary>
    public static bool IsHome => World.First<HorizontalScrollSnapValidator>() is { _scrollSnap.Page: Home };

    public static void Open(int page) => World.First<HorizontalScrollSnapValidator>()?._scrollSnap.GoTo(page);

    /// <summary>
    /// The order here is the page number, so it has to agree with the constants above: shop 0,
    /// heroes 1, world 2, events 3, perks 4.
    /// </summary>
    public static Node Build(Node world) => Build(
    [
        new(Icons.Shop, "ui/page_shop", "#ffc640", ShopPage.Build(), ShopBadge) { Place = TownPlace.Shop, Worth = GuildNotices.AreOn ? 5 : 0 },

        HeroPage.Build(),

        new(Icons.World, "ui/page_world", "#ff9a4a", world),

        EventsPage.Build(),

        new(Icons.Perks, "ui/page_perks", "#4ff0cf", PerksPage.Build(), tab => new PerkUpgradeBadgeController { _footerButton = tab })
        {
            Place = TownPlace.Perks,
            Worth = 6,
            OnlyInvites = true,
        },
    ]).Holding(TownBar.Account());

    /// <summary>Without notices the only gifts there are the guild's parcels, and those have a button of their own.</summary>
    private static Func<FooterMenuButton, BaseBadgeController> ShopBadge => GuildNotices.AreOn
        ? tab => new ShopBadgeController { _footerButton = tab }
        : _ => new NewTraderBadgeController { _price = ShopCatalogue.WoodenChest.PrimaryProduct.ProductStack };

    public static Node Build(TownPage[] pages)
    {
        var scroller = new PageScroller { StartPage = Home };
        var guard = new HorizontalScrollSnapValidator { _scrollSnap = scroller, Locks = [.. pages.Select(_ => false)] };
        var source = new SoundSource { Output = Mixer.Main.Sound };
        var breaking = new UnlockAnimationSound { _audioSource = source, _crack = Sounds.LockOpen, _falldown = Sounds.ChestLocked };
        var light = Kit.Layer(Shapes.Glow, Color.Clear);
        var night = new FadeGroup { Opacity = 0, TakesInput = false };
        // Follows the Home page's position and needs one colour per page. Half a page to the right
        // gives place 2.5, an even mix of colours 2 and 3, and a night of 0.75.
        var backdrop = new Backdrop { World = pages[Home].Content, Night = night, Light = light, Colors = [.. pages.Select(page => page.Light)] };
        scroller.PageChanged = guard.Selected;
        return Kit.Stage(
            Kit.Night(light).With(night, backdrop),
            Kit.Box(pages.Select(page => page.Content)).Named("Pages").With(scroller, guard, source, breaking).Over(),
            Kit.Footer(pages.Select(Tab))).Named("Town").With(new TownMarks());

        PageTab Tab(TownPage page, int index)
        {
            var tab = new PageTab(page.Icon, page.Title);
            var padlock = Motions.Unlock(tab.Lock.Node, breaking);
            var button = new FooterMenuButton
            {
                Page = index,
                _button = tab.Control,
                _icon = tab.Icon,
                _lock = tab.Lock,
                _lockAnimator = padlock,
                _lockBreakAnimationLength = Motions.UnlockTime,
                _scrollSnapValidator = guard,
                OnSelected = () => tab.IsOpen = true,
                OnDeselected = () => tab.IsOpen = false,
            };
            tab.Control.Clicked = () => scroller.GoTo(index);
            if (page.Badge?.Invoke(button) is { } badge)
                new TownMark(page.Title, badge) { Worth = page.Worth, OnlyInvites = page.OnlyInvites, IsThere = () => tab.IsOpen }.On(tab.Corner);
            guard.OnSelectionPageChnaged += button.HandleChangedPage;
            // Told by hand, because no page change has been reported yet; it must name the
            // scroller's StartPage.
            button.HandleChangedPage(Home);
            // The page stays locked while either its place is closed or the button itself is
            // locked, so opening the place is not enough if _locked is still true.
            if (page.Place is { } place)
                tab.OpensWith(place, also: isOpen => guard.Locks[index] = !isOpen || button._locked);
            return tab.With(padlock, button).With(page.Lock?.Invoke(button) ?? []);
        }
    }
}
