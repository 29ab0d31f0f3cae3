using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Tells what a curse does. It flies out of its slot and back, or from the middle of the screen into the slot of a new one.</summary>
internal static class GainCurseWindow
{
    public static Node Build()
    {
        var disc = Kit.CurseSlot(Icons.Curse, 220);
        var title = Kit.Text("", Fonts.Heading);
        var text = Kit.Text("", Fonts.Text);
        var panel = Kit.Panel(760, 440,
            Kit.Glow("#b14cff70", 460).At(Anchor.Top, 0, 240),
            disc.At(Anchor.Top, 0, 120),
            title.At(Anchor.Center, 0, 62, 680, 60),
            text.At(Anchor.Center, 0, -42, 660, 130),
            Kit.PressOn().At(Anchor.Bottom, 0, 28));
        var view = new GainCurseView { _title = title, _description = text, _icon = disc.Picture };
        return FlyingPopup.Build(Windows.GainCurse, panel, Sounds.CurseGain, new GainCurseController { _icons = SheetIcons.Curses }, view);
    }
}
