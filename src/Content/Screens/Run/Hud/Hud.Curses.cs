using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    private const int CurseSlots = 5;
    private const float SlotSide = 66;

    /// <summary>How full of murk the hero is, and what it brought him.</summary>
    private static Node Corruption()
    {
        var row = new Node { Name = "Curses", Components = { new RowLayout { Gap = 8, Align = Align.Left } }, Children = { CorruptionMeter() } };
        for (var slot = 0; slot < CurseSlots; slot++)
            row.Children.Add(CurseSlot(slot));
        return row;
    }

    private static Node CorruptionMeter()
    {
        var bar = Kit.CorruptionBar(286);
        var flash = new FadeGroup { Opacity = 0, TakesInput = false };
        bar.Children.Add(new Node { Name = "Flash", Components = { flash, Kit.Layer(Shapes.Pill, "#f4d8ff") } }.Over(5));
        // "58/100", in two texts
        var max = Kit.Text("", Fonts.Outlined(22), Tones.Quiet, Align.Left);
        ((Node)bar.Label.Object).Margins = new Margins(70, 0, 74, 0);
        bar.Children.Add([Kit.Text("/", Fonts.Outlined(22), Tones.Quiet).At(Anchor.Right, -56, 0, 14, 30), max.At(Anchor.Right, -8, 0, 48, 30)]);
        var (incoming, paid, cleansed) = (Flash(flash, 0.7f), Flash(flash, 1), Flash(flash, 0.5f));
        var (sound, swell) = (new SoundSource { Output = Mixer.Main.Sound }, Motions.Pop(bar, 1.08f));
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
        return Parts.Part("Corruption", [new CurseBarController(), view, incoming, paid, cleansed, swell, sound], bar.At(Anchor.Center)).Sized(286, SlotSide);
    }

    private static Feedback Flash(FadeGroup light, float strength) => new()
    {
        GameTime = true,
        Effects = { new FadeEffect { Target = light, From = strength, To = 0, Length = 0.45f, Curve = Curve.Out } },
    };

    /// <summary>Seen once a full meter has left its mark.</summary>
    private static Node CurseSlot(int slot)
    {
        var disc = Kit.CurseSlot(Icons.Curse, SlotSide);
        var wait = Kit.Icon(Icons.Hourglass, SlotSide * 0.6f).At(Anchor.Center);
        var sound = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.CorruptionFull };
        var view = new CurseSlotView { _curseIcon = disc.Components.OfType<Image>().Last(), _waiting = wait, _waitingForCurseSound = sound };
        disc.Components.Add(new Button { Clicked = view.UI_Click });
        disc.Children.Add(wait);
        return Parts.Part("Curse", [new CurseSlotController { _slotIndex = slot, _curseIcons = SheetIcons.Curses }, view, sound], disc.Over()).Sized(SlotSide, SlotSide);
    }

    /// <summary>Tells what a curse does. It flies out of its slot and back, or from the middle of the screen into the slot of a new one.</summary>
    public static Node GainCurseWindow()
    {
        var (title, text) = (Kit.Text("", Fonts.Heading), Kit.Text("", Fonts.Text));
        var disc = Kit.CurseSlot(Icons.Curse, 220);
        var icon = disc.Components.OfType<Image>().Last();
        var panel = Kit.Panel(760, 380, Kit.Glow("#b14cff70", 460).At(Anchor.Top, 0, 240), disc.At(Anchor.Top, 0, 120), title.At(Anchor.Center, 0, 32, 680, 60), text.At(Anchor.Center, 0, -72, 660, 130));
        var view = new GainCurseView { _title = title, _description = text, _icon = icon };
        return FlyingPopup.Build(Windows.GainCurse, panel, Sounds.CurseGain, new GainCurseController { _icons = SheetIcons.Curses }, view);
    }
}
