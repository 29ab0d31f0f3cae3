using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The hints of a run: a notice while the game goes on, a dialog that pauses it, and a few words on the curtain.</summary>
internal static class HintScreens
{
    /// <summary>From the lower left corner of a tall window: below the hero, where no creature comes from, and beside what he casts.</summary>
    public static readonly Vector2 Place = new(14, 40);

    /// <param name="timed">The notice of a hint that does not pause, and what fades it.</param>
    public static Node InRun(out (Node Card, FadeGroup Fade) timed)
    {
        var medal = Kit.Medal(null, Tones.Teal, 112);
        Dictionary<HintKeys, SceneObject> pictures = new()
        {
            [HintKeys.None] = medal,
            [HintKeys.Steering] = Controls(Steering(), Kit.Stick(116), Icons.MouseHold),
            [HintKeys.Charge] = Controls(Kit.KeyCap(Kit.Space), Kit.KeyCap("RT"), Icons.MouseHoldRight),
        };

        var notice = new NoticeNode(pictures.Values.Cast<Node>()).AsCard(Tones.Coins).At(Anchor.BottomLeft, Place.X, Place.Y);

        // at the side of a wide window only motion draws the eye
        notice.Picture.With(Motions.Hop(notice.Picture));

        var picture = Kit.Picture(null, 160);
        var close = Kit.Button("ui/continue", Tones.Main, width: 350);
        var dialog = Kit.Prompt(picture, "", "", null, close);
        var fade = new FadeGroup();
        var view = new HintView
        {
            _canvasGroup = fade,
            _faces = [new(medal.Icon, notice.Title, notice.Text), new(picture.Image, dialog.Title.Localized(), dialog.Text!.Localized())],
            _topParent = notice,
            _centerParent = dialog,
            _aside = notice.Aside,
            _pictures = pictures,
            _window = new WindowView { _id = Windows.Hint },
            _appearing = Appear,
        };
        close.Control.Clicked = view.Close;
        timed = (notice, fade);
        return Parts.Part("Hint", [new HintController(), new LessonsController(), view, view._window, fade], SeeThrough.Card(notice), dialog).Unshown().Over();

        void Appear()
        {
            Foreground.Play(Sounds.WindowOpen);
            Motions.Swell(notice.Active ? notice : dialog.Panel, 1.05f);
        }
    }

    /// <summary>Belongs in front of the curtain.</summary>
    public static Node WhileLoading(out HandleLoadingHint handler)
    {
        var medal = Kit.Medal(null, Tones.Teal, 132);
        var notice = new NoticeNode([medal]);
        var fade = new FadeGroup { TakesInput = false };
        var view = new LoadingHintView { _canvasGroup = fade, _faces = [new(medal.Icon, notice.Title, notice.Text)] };
        handler = new HandleLoadingHint { _controller = new LoadingHintController(), _view = view };
        return Parts.Part("Loading hint", [handler._controller, view, handler, fade],
            Kit.Glow("#b45cff40", 1300, 700).At(Anchor.Center, 0, 100),
            Kit.Icon(Icons.Lantern, 210).At(Anchor.Center, 0, 100),
            notice.At(Anchor.Bottom, 0, 260).InWide(Anchor.Bottom, 0, 90),
            Kit.PressOn().At(Anchor.Bottom, 0, 120).InWide(Anchor.Bottom, 0, 24)).Unshown().Over();
    }

    private static Node Controls(Node keyboard, Node pad, Sprite mouse)
    {
        var held = Kit.Icon(mouse, 116).At(Anchor.Center);
        return Kit.Box(keyboard.At(Anchor.Center), pad.At(Anchor.Center), held)
            .With(new ByDevice { Keyboard = keyboard, Pad = pad, Mouse = held }).Sized(150, 120);
    }

    private static Node Steering() => Kit.Box(
        Kit.KeyCap("W").At(Anchor.Top),
        Kit.KeyCap("A").At(Anchor.Bottom, -52),
        Kit.KeyCap("S").At(Anchor.Bottom),
        Kit.KeyCap("D").At(Anchor.Bottom, 52)).Named("Steering keys").Sized(150, 98);
}
