using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The hints of a run: a strip while the game goes on, a dialog that pauses it, and a few words on the curtain.</summary>
internal static class HintScreens
{
    private const float StripWidth = 840, PictureWidth = 190;

    /// <summary>Clear of the bars and the room track.</summary>
    private const float BelowDisplay = Sizes.Margin + 200;

    /// <summary>From this aspect ratio on the strip fits between the upper corners, where it hides the least of a fight.</summary>
    private const float RoomInTheMiddle = 1.58f;

    public static Node InRun()
    {
        var medal = Kit.Medal(null, Tones.Teal, 112);
        var (title, text) = (Title(), Text());
        var aside = Parts.Text("", Fonts.Small with { LineHeight = 28 }, Tones.Coins, Align.Left);
        Dictionary<HintKeys, SceneObject> pictures = new()
        {
            [HintKeys.None] = medal,
            [HintKeys.Steering] = Controls(Steering(), Kit.Stick()),
            [HintKeys.Charge] = Controls(Kit.KeyCap("Space"), Kit.FaceButtons(124)),
        };
        var strip = Strip(pictures.Values.Cast<Node>(), title, text, aside)
            .At(Anchor.Top, 0, -BelowDisplay).InWide(Anchor.Top, 50, -Sizes.Margin, RoomInTheMiddle);
        strip.With(Kit.PanelLayers(("#5a4784e8", "#3a2a5ce8"), "#a78ad8", 34));
        foreach (var layer in strip.GetBelow<Graphic>(inactiveToo: true))
            layer.TakesInput = false;

        var picture = Kit.Picture(null, 160);
        var close = Kit.Button("ui/continue", Tones.Main, width: 350);
        var dialog = Kit.Prompt(picture, "", "", null, close);
        var fade = new FadeGroup();
        var view = new HintView
        {
            _canvasGroup = fade,
            _faces = [new(medal.Icon, title, text), new(picture.Image, dialog.Title.Localized(), dialog.Text!.Localized())],
            _topParent = strip,
            _centerParent = dialog,
            _aside = aside,
            _pictures = pictures,
            _window = new WindowView { _id = Windows.Hint },
            _appearing = Appear,
        };
        close.Control.Clicked = view.Close;
        return Parts.Part("Hint", [new HintController(), view, view._window, fade], strip, dialog).Unshown().Over();

        void Appear()
        {
            Foreground.Play(Sounds.WindowOpen);
            Motions.Swell(strip.Active ? strip : dialog.Panel, 1.05f);
        }
    }

    /// <summary>Belongs in front of the curtain.</summary>
    public static Node WhileLoading(out HandleLoadingHint handler)
    {
        var medal = Kit.Medal(null, Tones.Teal, 132);
        var (title, text) = (Title(), Text());
        var fade = new FadeGroup { TakesInput = false };
        var view = new LoadingHintView { _canvasGroup = fade, _faces = [new(medal.Icon, title, text)] };
        handler = new HandleLoadingHint { _controller = new LoadingHintController(), _view = view };
        return Parts.Part("Loading hint", [handler._controller, view, handler, fade],
            Kit.Glow("#b45cff40", 1300, 700).At(Anchor.Center, 0, 100),
            Kit.Icon(Icons.Lantern, 210).At(Anchor.Center, 0, 100),
            Strip([medal], title, text, null).At(Anchor.Bottom, 0, 260).InWide(Anchor.Bottom, 0, 90)).Unshown().Over();
    }

    private static LocalizeText Title() => Parts.Text("", Fonts.Heading, Color.White, Align.Left);

    private static LocalizeText Text() => Parts.Text("", Fonts.Text, Tones.Text, Align.Left);

    /// <summary>As high as its words.</summary>
    private static Node Strip(IEnumerable<Node> pictures, LocalizeText title, LocalizeText text, LocalizeText? aside) =>
        new Node { Name = "Strip", Components = { new ColumnLayout { Gap = 2, Stretch = true, Padding = new Margins(PictureWidth, 18, 30, 22) } } }
            .Sized(StripWidth).Holding(
                Kit.Box(pictures.Select(picture => picture.At(Anchor.Center))).Sized(PictureWidth, 150).At(Anchor.Left).Free(),
                title.Node(),
                text.Node(),
                aside?.Node());

    private static Node Controls(Node keyboard, Node pad) =>
        Kit.Box(keyboard.At(Anchor.Center), pad.At(Anchor.Center)).With(new ByDevice { Keyboard = keyboard, Pad = pad }).Sized(150, 120);

    private static Node Steering() => Kit.Box(
        Kit.KeyCap("W").At(Anchor.Top),
        Kit.KeyCap("A").At(Anchor.Bottom, -52),
        Kit.KeyCap("S").At(Anchor.Bottom),
        Kit.KeyCap("D").At(Anchor.Bottom, 52)).Named("Steering keys").Sized(150, 98);
}
