/*
 * Builds the roulette window and connects its nodes to the controllers that run a spin. Build
 * makes the wheel, the pin, the price button and the notes first, then a RouletteView that points
 * at them, and last the click callbacks that lead back into the views. Prize sets each prize on a
 * circle round the wheel's centre, and as the wheel holds the prizes, they turn with it. While the
 * wheel turns, the view calls back to Flick for the pin.
 */
using Quendal.Core;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The wheel, and beside it what a spin costs.</summary>
internal static class RouletteWindow
{
    /// <summary>
    /// Distance of a prize from the wheel's centre. The wheel is drawn 780 across, so this plus
    /// half a prize has to stay under 390 for the prizes to lie on it.
    /// </summary>
    private const float PrizesAt = 240;

    /// <summary>The wheel's speed: it gathers speed, runs, and creeps over the last field.</summary>
    private static readonly Curve Speed = new((0, 0.7f), (0.1f, 2.2f), (0.5f, 2.1f), new CurveKey(1, 0.09f, -5.5f));

    public static Node Build()
    {
        // The index in this array is also the slot that sets a prize's angle. The view gets the
        // controllers in the same order, so sorting or filtering them would part a slot from its
        // place on the wheel.
        Widget<RouletteItemController, LooseNode>[] prizes = [.. Enumerable.Range(0, RouletteView.Slots).Select(Prize)];
        var wheel = Kit.Icon(Pictures.Wheel, 780).Holding(prizes);
        var pin = Kit.Icon(Icons.Pin, 116).At(Anchor.Center, 0, 368);
        var firstSpin = Note("ui/roulette_first_spin");
        var spinAgain = Note("ui/roulette_second_spin");
        var skip = Kit.Switch(isOn: false);
        var skipRow = Kit.Row(16, skip, Kit.Words("ui/skip", Fonts.Label, Tones.Quiet).Sized(0, 60));
        var noAds = Kit.IconButton(Icons.NoNotices, Tones.Other).Tip("shop/no_ads");
        // GuildNotices.AreOn is read when the window is built, here for the word on the button and
        // again below for _spinsByItself. The two have to agree.
        var spin = Widgets.Price(null, 480, 140, "ui/roulette_spin", free: GuildNotices.AreOn ? "ui/free" : null);
        var buttons = Kit.Column(Sizes.Gap, Align.Top, spin.AsMain(), noAds);
        var hurry = new Button();
        // Hidden at first and handed to the view as _hurry. It lies over the wheel with its own
        // click area, so while it is shown a click there reaches UI_Hurry.
        var turning = Kit.Box().Named("Turning").With(new ClickArea(), hurry).AsMain().Hidden();
        var ticks = new SoundController
        {
            _audioSource = new SoundSource { Output = Mixer.Main.Sound },
            _sounds = [new SoundData(), new SoundData(new AudioClipSettings(Sounds.WheelTick, 1))],
        };
        var frame = Kit.Window("ui/roulette", (1440, 940), 1380,
            Kit.Box(Kit.Halo(Tones.Gold.Upper, 940, wheel), Kit.Medal(Icons.Lantern, Tones.Gold, 160), pin, turning.Over())
                .Put((0, 10, 840, 820), (0, 10, 956, 820)),
            Kit.Box(firstSpin, spinAgain, buttons.At(Anchor.Top, 0, -170), skipRow.At(Anchor.Top, 0, -190)).Put((870, 200, 500, 430), (128, 836, 700, 430)));
        var wheelView = new RouletteView
        {
            _slots = [.. prizes.Select(prize => prize.Controller)],
            _center = wheel,
            _speedCurve = Speed,
            _price = spin.Controller,
            _firstSpinInfo = firstSpin,
            _spinAgainInfo = spinAgain,
            _buttons = buttons,
            _skipButton = skipRow,
            _skipSwitch = skip.Get<Toggle>()!,
            _hurry = turning,
            _soundController = ticks,
            _onFieldPassed = () => Flick(pin),
            _onStopped = prize => Motions.Upgrade((Node)prize),
        };
        var view = new DungeonRouletteView { _noAdsInfo = noAds, _spinsByItself = GuildNotices.AreOn };
        hurry.Clicked = wheelView.UI_Hurry;
        // The price was made with null as its handler, because the view needs the price's
        // controller and so can only exist after it. The payment is connected here to close that
        // circle.
        spin.Controller.OnPaymentInvoked = wheelView.UI_SpinClick;
        noAds.Control.Clicked = view.UI_NoAdsInfoClick;

        // a click that misses the wheel would give up the other spin
        frame.Get<ButtonEvents>()?.OnClicked = null;

        // the wheel is shown first: the window may start it at once, where a notice pays for the next spin
        return Parts.Window(Windows.DungeonRoulette, frame,
            new RouletteController { _productIcons = SheetIcons.Products, AdPlacementID = AdPlacement.DungeonRouletteSecondSpin },
            new DungeonRouletteController { _noAdsOffer = ShopCatalogue.NoAds },
            wheelView, view, ticks, ticks._audioSource);
    }

    private static Widget<RouletteItemController, LooseNode> Prize(int slot)
    {
        // Slot 0 has sine 0 and cosine 1 and lands at (0, 240), on the same side as the pin at (0,
        // 368). A quarter of the way round the offset is (240, 0).
        var (sin, cos) = MathF.SinCos(slot * MathF.Tau / RouletteView.Slots);
        var prize = Kit.Loose(null, 124);
        var view = new RouletteItemView { _icon = prize.Picture, _count = prize.Amount.Count, _rarity = rarity => prize.Rarity = rarity };
        return new Widget<RouletteItemController, LooseNode>("Prize", new(), prize, view).At(Anchor.Center, PrizesAt * sin, PrizesAt * cos);
    }

    /// <summary>
    /// Both notes get the same place, so they would cover each other if shown together. The view
    /// holds each of them separately.
    /// </summary>
    private static Node Note(string text) => Kit.Words(text, Fonts.Heading, Color.White).Sized(0, 150).At(Anchor.TopEdge);

    /// <summary>The wheel runs to the left under the pin and takes its tip along.</summary>
    private static void Flick(Node pin) =>
        Gesture.Play(pin, nameof(Flick), 0.16f, share => pin.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.4f * (1 - share)));
}
