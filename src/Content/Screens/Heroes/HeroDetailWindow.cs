/*
 * Assembles the window of one hero: his preview, his talent tree and a strip for the price of the
 * next level. Build makes the widgets, lays them out in the frame and hands their controllers and
 * labels to a HeroDetailView. A press on the price runs the controller's UpgradeCommand; once the
 * controller raises OnUpgraded, two sounds play and the preview cheers.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>One hero with the price of his next level, and his talents beside him.</summary>
internal static class HeroDetailWindow
{
    public static Node Build()
    {
        var controller = new HeroDetailController();
        var frame = Kit.Hall("");
        var preview = new HeroPreview(frame.Title.Localized(), showUpgrades: true);
        var material = Widgets.UpgradeMaterial();
        material.Shaped(isWide => material.Sized(isWide ? 320 : 480, 96));
        var othersNeedThem = Kit.Words("ui/others_need_them", Fonts.Small, Tones.Quiet, Align.Left).Sized(322, 34);
        var price = Widgets.Pay("ui/upgrade", _ => controller.UpgradeCommand(), 460);
        // The price has to exist by now: the tree watches the validity of this very price to
        // decide whether a talent becomes the main button.
        var tree = TalentTree.Build(price.Controller.IsValid);
        var requiredLevel = Kit.Words("", Fonts.Label, Tones.Quiet);
        var waiting = Notice(Icons.Lock, requiredLevel);
        var highest = Notice(Icons.Star, Kit.Words("ui/max_level", Fonts.Label, Tones.Coins));
        var levelUp = Kit.Box(material.At(Anchor.Left, 4), price.At(Anchor.Right), othersNeedThem.At(Anchor.BottomLeft, 4, -20), waiting);
        price.AsMain(price.Controller.IsValid).Controller.HandleInvalidPayment = true;
        // With no hero set, the level counts as 0 instead of failing on null.
        price.Look.GoesOn(() => controller.Hero.Value?.Level.Value ?? 0);
        controller.OnUpgraded += () =>
        {
            Foreground.Play(Sounds.Pay);
            Foreground.Play(Sounds.ItemCollect);
            preview.Cheer();
        };
        // The first rectangles stand side by side (790 + a gap of 24 = 814, where the tree
        // begins); the second ones are stacked (700 + 16 = 716, then 716 + 118 + 16 = 850).
        frame.Body.Holding(
            preview.Node.Put((0, 0, 790, 780), (0, 0, 956, 700)),
            Kit.Box(levelUp.Over(), highest).Put((0, 802, 790, 118), (0, 716, 956, 118)),
            tree.Put((814, 0, 982, 926), (0, 850, 956, 760)));
        return Parts.Window(MainMenuWindows.HeroDetail, frame, controller, new HeroDetailView
        {
            _preview = preview.Controller,
            _levelUpSection = levelUp,
            _maxLevelReached = highest,
            _materialsParent = material,
            _materials = [material.Controller],
            _othersNeedThem = othersNeedThem,
            _paymentPriceController = price.Controller,
            _requiredLevel = requiredLevel.Label.Localized("ui/hero_next_level"),
            _requiredLevelParent = waiting,
            _talentTree = tree.Controller,
        });
    }

    private static PlateNode Notice(Sprite icon, TextNode words) =>
        Kit.Plate(Tones.Sunk).Over().Holding(Kit.Row(16, Kit.Icon(icon, 60), words.Sized(0, 90)).Over(new Margins(28, 0)));
}
