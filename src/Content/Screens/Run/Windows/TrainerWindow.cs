/*
 * Builds the trainer's window with a row of cards and a way to leave. Build creates the
 * TrainerView first, because each Slot needs it: a slot adds its controller to the view's list and
 * sends its card's click to SelectSlot with its index. The leave button and the back action both
 * end in UI_LeaveClick.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The trainer offers a power-up and a rest, of which the hero may take one.</summary>
internal static class TrainerWindow
{
    private const int Slots = 2;

    public static Node Build()
    {
        var words = Kit.Words("ui/trainer_text", Fonts.Text, Tones.Quiet);
        // The list starts empty and is filled by Slot while the row takes its cards. Select is
        // lazy, so going through that sequence twice would add the controllers twice.
        var view = new TrainerView { _slotControllers = [], _words = words.Label.Localized() };
        var frame = Kit.Window("ui/trainer", 950, view.UI_LeaveClick);
        CardNode.Grow(frame.Panel);
        frame.Body.Holding(
            words.Sized(900, 44).At(Anchor.Top, 0, 4),
            Kit.Row(Sizes.Gap, Enumerable.Range(0, Slots).Select(index => Slot(view, index))).At(Anchor.Bottom, 0, 16));
        var window = Parts.Window(Windows.Trainer, frame, new TrainerController(), view);
        window.Get<WindowView>()!.Back = view.UI_LeaveClick;
        return window;
    }

    private static Node Slot(TrainerView trainer, int index)
    {
        var card = new CardNode(Tones.Of(PowerUpRarity.Common));
        var kind = card.Rarity.Localized();
        var level = Kit.Text("", Fonts.Outlined(30));
        var plate = Kit.Level(level).At(Anchor.Bottom, 0, -10);
        var slot = new TrainerSlotController { _healIcon = Icons.Heart };
        var choice = new SelectableController();
        var dealt = new Dealt(card);
        var view = new TrainerSlotView
        {
            _icon = card.Picture,
            _name = card.Title,
            _level = level,
            _levelParent = plate,
            _describe = card.DescribePowerUp,
            _useColors = isLesson => (card.Tone, kind.LocID) = isLesson ? (Tones.Teal, "ui/trainer_lesson") : (Tones.Health, "ui/trainer_rest"),
        };
        // The value is itself a pattern: "{0}%" goes in for "value", and the next call supplies
        // the number for "0".
        kind.SetParam("value", "{0}%", translation: true);
        kind.SetParam("0", $"{TrainerModule.UsualHealPercent}");
        card.Picture.Object.Children.Add(plate);
        card.OfferFree(() => trainer.SelectSlot(index));
        // The motion plays only when a card becomes chosen, while losing the choice just clears
        // the mark.
        choice.Selected.OnValueChanged += isChosen =>
        {
            card.IsChosen = isChosen;
            if (isChosen)
                Motions.Upgrade(card.Picture.Node);
        };
        // Slots are made in index order, so a controller's place in this list equals the index
        // that its card passes to SelectSlot.
        trainer._slotControllers.Add(slot);
        return CardNode.Grow(
            Parts.Part("Slot", [slot, view, choice, dealt, dealt.Motion], card.With(new MainButton()).Over()).Sized(CardNode.WideWidth, CardNode.Height));
    }
}
