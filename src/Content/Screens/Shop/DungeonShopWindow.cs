/*
 * Builds the window of a dungeon's shop and, apart from it, the bar of its currencies. Build makes
 * the scene, countdown, reset price and slot grid first, because the view takes their controllers;
 * the frame places them for a wide and a tall window. Pressing the reset price goes to the view,
 * and the view's renewal callback deals the slots again.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The shop of a challenge dungeon. <see cref="DungeonShopController.Open"/> shows it.</summary>
internal static class DungeonShopWindow
{
    public static Node Build()
    {
        var scene = Kit.Picture(null, 290);
        var countdown = Widgets.Countdown(new BaseCountdownController(), "shop/reset", 56);
        var left = new SimpleBadgeController();
        var reset = ShopSlots.Reset(300, Sizes.Button, left);
        var grid = new GridLayout { Gap = Sizes.Gap };
        // Six slots fit either way: wide, two rows of three take 2 * 341 = 682 of the 702 in
        // height; tall, three rows of two take 3 * 438 = 1314 of 1354. The rest is left for the
        // gaps between rows.
        var slots = new Node { Name = "Slots", Components = { grid } }.Shaped(isWide =>
        {
            grid.Columns = isWide ? 3 : 2;
            grid.Cell = new Vector2(0, isWide ? 341 : 438);
        });
        var frame = Kit.Hall("",
            Kit.Showcase(Tones.Teal).Put((0, 0, 1796, 200), (0, 0, 956, 232)).Holding(
                Kit.Halo(Tones.Teal.Upper, 290, scene).At(Anchor.Left, 30, 16),
                countdown.Sized(540, 56).At(Anchor.TopRight, -30, -30).InWide(Anchor.Center),
                reset.At(Anchor.BottomRight, -150, 26).InWide(Anchor.Right, -40)),
            slots.Put((0, 224, 1796, 702), (0, 256, 956, 1354)));
        frame.Ribbon!.Tone = Tones.Teal;
        var list = new ListController();
        var view = new DungeonShopView
        {
            _listController = list,
            _banner = scene.Image,
            _title = frame.Title.Localized(),
            _countdownController = countdown.Controller,
            _resetButtonParent = reset,
            _resetPrice = reset.Controller,
            _resetBadge = left,
            OnRenewed = () => ShopSlots.Deal(slots),
        };
        reset.Controller.OnPaymentInvoked = _ => view.UI_Reset();
        return Parts.Window(
            MainMenuWindows.DungeonShop, frame, list, new DungeonShopController(), new ListView { _listItem = ShopSlots.Dungeon, _itemsParent = slots }, view);
    }

    /// <summary>The open shop's own currencies, for the left of the purse.</summary>
    public static Node Currencies()
    {
        // The list must be made here: a lazy query would run again for the row, and the view would
        // drive counters other than those shown.
        var counters = Enumerable.Range(0, 2).Select(_ => Widgets.Counter(ProductID.Coins, width: 150).Hidden()).ToList();
        var view = new CurrenciesBarView { _productCountControllers = [.. counters.Select(counter => counter.Controller)] };
        return Kit.Row(0, Kit.Row(18, counters).Named("Content")).Named("Currencies").With(new ShopCurrenciesBarController(), view);
    }
}
