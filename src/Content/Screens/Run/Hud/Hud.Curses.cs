/*
 * Builds the row of curse slots and the corruption meter. Each slot's controller is told its
 * index, from 0 to 4, and a click on the slot goes to its own view. The meter's feedbacks for
 * incoming, paid and cleansed corruption fade one shared light from different strengths, and the
 * last two come with a swell of the bar.
 */
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    private const int CurseSlots = 5;
    private const float SlotSide = 66;

    private static Node Curses() => Kit.Row(SideColumn.Gap, Enumerable.Range(0, CurseSlots).Select(CurseSlot)).Named("Curses");

    private static Node CorruptionMeter()
    {
        var bar = Kit.CorruptionBar(286);
        var flash = new FadeGroup { Opacity = 0, TakesInput = false };
        var max = Kit.Text("", Fonts.Outlined(22), Tones.Quiet, Align.Left);
        // Keeps the value clear of what stands at its right: the maximum fills 8 to 56 from the
        // edge and the slash 56 to 70, so 74 leaves 4 between.
        bar.Label.Node.Margins = new Margins(70, 0, 74, 0);
        bar.Holding(
            Kit.Paint(Kit.Layer(Shapes.Pill, "#f4d8ff")).Named("Flash").With(flash).Over(5),
            Kit.Text("/", Fonts.Outlined(22), Tones.Quiet).At(Anchor.Right, -56, 0, 14, 30),
            max.At(Anchor.Right, -8, 0, 48, 30));
        var incoming = Flash(flash, 0.7f);
        var paid = Flash(flash, 1);
        var cleansed = Flash(flash, 0.5f);
        var swell = Motions.Pop(bar, 1.08f);
        var sound = new SoundSource { Output = Mixer.Main.Sound };
        var view = new CurseBarView
        {
            _value = bar.Label,
            _maxValue = max,
            _progressBar = bar.Progress,
            _inputCorruptionEffects = [incoming],
            _inputCorruptionEffectsFromBuy = [paid, swell],
            _cleanseCorruptionEffect = [cleansed, swell],
            _audioSource = sound,
            _incommingCorruptionSound = Sounds.Dark,
        };
        return Parts.Part("Corruption", [new CurseBarController(), view, incoming, paid, cleansed, swell, sound], bar.At(Anchor.Center)).Sized(286, 54);
    }

    /// <summary>
    /// Starts at the given strength and fades to 0 over 0.45, which leaves the light as transparent
    /// as it began. A payment starts at 1, a cleansing at 0.5.
    /// </summary>
    private static Feedback Flash(FadeGroup light, float strength) => new()
    {
        GameTime = true,
        Effects = { new FadeEffect { Target = light, From = strength, To = 0, Length = 0.45f, Curve = Curve.Out } },
    };

    /// <summary>Shown once a full corruption meter has opened the slot.</summary>
    private static Node CurseSlot(int slot)
    {
        var disc = Kit.CurseSlot(Icons.Curse, SlotSide);
        var wait = Kit.Icon(Icons.Hourglass, SlotSide * 0.6f).At(Anchor.Center);
        var sound = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.CorruptionFull };
        var tip = new HoverTip { Text = "hints/curse" };
        // The tip has to exist before the view, whose callback replaces the general text with the
        // title it is given, and the view before the button, which calls its UI_Click.
        var view = new CurseSlotView { _curseIcon = disc.Picture, _waiting = wait, _waitingForCurseSound = sound, _named = title => tip.Text = title };
        return Parts.Part("Curse", [new CurseSlotController { _slotIndex = slot, _curseIcons = SheetIcons.Curses }, view, sound],
            disc.With(new Button { Clicked = view.UI_Click }, tip).Holding(wait).Over()).Sized(SlotSide, SlotSide);
    }
}
