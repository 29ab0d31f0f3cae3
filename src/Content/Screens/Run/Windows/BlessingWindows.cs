/*
 * Builds the strips of three altars: one heals in exchange for murk, one takes away a curse, one
 * lowers the murk itself. Each building method makes its controls, hands them to a view, wires the
 * clicks to that view and gives controller and view to Parts.Window under the altar's id. What
 * differs is the order: a view that needs parts of the frame is made after it, and the button's
 * click is then set late.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The strips of the altars that heal and cleanse.</summary>
internal static class BlessingWindows
{
    private const float ButtonWidth = 330;

    /// <summary>
    /// The button is made without a click, since the view that answers it needs the button first;
    /// the click is set once both exist.
    /// </summary>
    public static Node Healing()
    {
        // half of his health costs a hero without murk nothing else, and who wants more pays with a curse
        var controller = new HealAltarController
        {
            _healPercent = 0.25f,
            _corruptionPrice = 40,
            _isHasty = () => World.First<CursorHome>() is { IsBlindClick: true },
        };
        var price = new ProductStackController { _productIcons = SheetIcons.Products };
        var murk = Kit.Picture(null, 62);
        var (more, count) = (Word("+"), Word("")); // it is no price that the hero could lack: the meter rises by it
        var pay = Kit.Button("ui/heal", Tones.Corruption, null, 420, Sizes.LargeButton);
        var begin = new MainButton();
        // The mark of the main button follows the view's advice through this lambda, so begin has
        // to exist before the view does.
        var view = new HealAltarView { _price = price, _payButton = pay.Control, _advise = isWorthIt => begin.Enabled = isWorthIt };
        pay.Content.Holding(Kit.Row(0, Kit.Row(8, murk, Kit.Row(0, more, count)).Named("Content"))
            .With(price, new ProductStackView { _icon = murk.Image, _count = count.Label }));

        // a grey button says why it is grey
        pay.With(begin, new DisabledButtonClick { OnDisabledButtonClick = view.UI_Pay }).Control.Clicked = view.UI_Pay;
        var share = Kit.Trait(Icons.Heart);
        // Taken from the controller's own share, so text and effect cannot drift apart: 0.25 * 100
        // gives "+25", and the pattern makes it "+25%".
        share.Value.Localized("{0}%").SetParam("0", $"+{controller._healPercent * 100:0}");
        var frame = Kit.Strip(Kit.Medal(Icons.Heart, Tones.Yes, Sizes.StripMedal), "ui/healing_altar", "ui/healing_altar_text",
            share.At(Anchor.Left, 8),
            pay.At(Anchor.Right));
        pay.Holding(Kit.PressKey().At(Anchor.Left, -112).With(new KeyOfPointed { Control = pay.Control }));
        frame.CloseButton!.Holding(Kit.BackKey().At(Anchor.Left, -92));
        view._bargain = frame.Text!.Localized();
        return Parts.Window(Windows.HealingAltar, frame, controller, view);

        static TextNode Word(string text) => Kit.Words(text, Fonts.Button(42, Tones.Corruption), Color.White).Sized(0, 70);
    }

    public static Node CleanseCurse()
    {
        var medal = Kit.Medal(Icons.Curse, Tones.Corruption, Sizes.StripMedal);
        var cleanse = CleanseButton().Tip("ui/cleanse_altar_text");
        var frame = Kit.Strip(medal, "", "",
            AltarWindow.Reroll(new CleanseRerollController(), "ui/other_curse", 400).Sized(540, Sizes.Button).At(Anchor.Left),
            cleanse.At(Anchor.Right));
        frame.Panel.Holding(Kit.Tag("ui/cleanse_altar", Tones.Other).At(Anchor.TopLeft, 216, 26));
        // Title, text and icon belong to the frame and its medal, so the view can only be made
        // after them, and the click follows last.
        var view = new CleanseCurseView { _title = frame.Title, _description = frame.Text!, _icon = medal.Icon };
        cleanse.Control.Clicked = view.UI_CleanseClick;
        return Parts.Window(Windows.CleanseCurse, frame, new CleanseCurseController { _icons = SheetIcons.Curses }, view);
    }

    public static Node CleanseCorruption()
    {
        // Nothing of the frame is needed by this view, so it comes first and its click goes
        // straight into the button.
        var view = new CleanseCorruptionView();
        var murk = Kit.CorruptionBar(500);
        var frame = Kit.Strip(Kit.Medal(Icons.Curse, Tones.Corruption, Sizes.StripMedal), "ui/cleanse_altar", "ui/cleanse_murk_text",
            murk.At(Anchor.Left, 20),
            CleanseButton(view.UI_CleanseClick).At(Anchor.Right));
        var meter = new AltarMurkView { _bar = murk.Progress, _text = murk.Label };
        return Parts.Window(Windows.CleanseCorruption, frame, new CleanseCorruptionController(), view, meter);
    }

    private static ButtonNode CleanseButton(Action? clicked = null) =>
        Kit.Button("ui/cleanse", Tones.Main, clicked, ButtonWidth, Sizes.LargeButton, Icons.Sparkle);
}
