/*
 * Builds the window that offers a locked skin: the hero wearing it, a description with its
 * bonuses, and the price. Pressing the price runs OnUnlockCommand on the unlock controller, and
 * its OnUnlocked event answers with a sound and a ring around the figure. The skin controller and
 * the unlock controller sit on parts inside the frame and are also given to the window's view,
 * which thereby reaches both.
 */
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A hero in a skin that is still locked, and its price.</summary>
internal static class SkinDetailWindow
{
    public static Node Build()
    {
        var figure = Widgets.Figure(560, isSelectedHero: false);
        var padlock = Kit.Lock(72);
        var description = Kit.Words("", Fonts.CardName, Tones.Text);
        // One instance serves two places: the skin view holds it as _skinInfo, and Bonuses
        // attaches it to the node that shows the lines.
        var bonuses = new HeroSkinInfoController();
        var skin = new HeroSkinController();
        var unlock = new HeroSkinUnlockController();
        var price = Widgets.Pay("ui/unlock", _ => unlock.OnUnlockCommand(), 480);
        var unlockView = new HeroSkinUnlockView { _paymentPriceController = price.Controller };
        unlock.OnUnlocked += () =>
        {
            Foreground.Play(Sounds.LockOpen);
            Motions.Ring(figure, HeroPreview.Light);
        };
        // The well ends at 460 beside a look 600 high, which leaves 140 in the bottom right corner
        // for the price. In the stacked layout the well ends at 620 + 290 = 910, and the price
        // follows below it.
        var frame = Kit.Window("", (1320, 710), 1160,
            Parts.Part("Look", [skin, new HeroSkinView { _render = figure.Controller, _skinInfo = bonuses, _lock = padlock }],
                Kit.Showcase(Tones.Teal).Over().Holding(Kit.Halo(HeroPreview.Light, 540), figure, padlock.At(Anchor.TopRight, -24, -24)))
                .Put((0, 0, 580, 600), (0, 0, 956, 600)),
            Kit.Well(0, 0, 32).Put((604, 0, 656, 460), (0, 620, 956, 290)).Holding(
                Kit.Column(16, description.Growing(), Bonuses(bonuses)).Over(new Margins(40, 20))),
            Parts.Part("Unlock", [unlock, unlockView], price.Over()).Sized(480, Sizes.LargeButton).At(Anchor.BottomRight));
        // Counts on the window having a ribbon; without one this line would throw.
        frame.Ribbon!.Tone = Tones.Teal;
        frame.Holding(Kit.Stage(Kit.Row(18, Widgets.Counter(ProductID.SkinCoins)).At(Anchor.TopRight, -540, -28)));
        return Parts.Window(MainMenuWindows.HeroSkinDetail, frame, new HeroSkinDetailController(), new HeroSkinDetailView
        {
            _title = frame.Title.Localized(),
            _description = description.Label.Localized(),
            _skinController = skin,
            _unlockController = unlock,
        });
    }

    /// <summary>As high as the bonuses that the skin has.</summary>
    private static Node Bonuses(HeroSkinInfoController controller)
    {
        // Must exist before the view, because Bonus adds to it while the view's fields are being
        // set. Those are set in written order, so the primary bonus stands above the secondary.
        var column = Kit.Column(8);
        var view = new HeroSkinInfoView { _primaryBonus = Bonus(), _secondaryBonus = Bonus() };
        return Kit.Column(0, column.Named("Content")).With(controller, view);

        // Does two things at once: it appends a line to the column and returns the controller and
        // view that drive that line.
        HeroSkinInfoView.HeroBonusComponent Bonus()
        {
            var title = Kit.Words("", Fonts.Small, Tones.Quiet).Sized(0, 32);
            var text = Kit.Words("", Fonts.Text, Tones.Gain).Sized(0, 44);
            var bonus = new HeroBonusController { _bonusHelper = BonusTable.Bonuses };
            var line = new HeroBonusView { _title = title.Label.Localized(), _description = text.Label };
            column.Children.Add(Kit.Column(0, Kit.Column(0, title, text).Named("Content")).With(bonus, line));
            return new(bonus, line);
        }
    }
}
