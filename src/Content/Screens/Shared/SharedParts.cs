using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Every scene with windows has one question box and one short message.</summary>
internal static class SharedParts
{
    /// <summary>From the lower edge of what a message speaks of to its middle.</summary>
    private const float Below = 48;

    public static Node Question(out Dialog dialog)
    {
        var yes = Kit.Button("", Tones.Yes, null, 350);
        var no = Kit.Button("", Tones.Neutral, null, 350);
        var later = Kit.Button("ui/later", Tones.Neutral, null, 350);
        var frame = Kit.Prompt(Kit.Icon(Icons.Question, 160), "", "", null, yes, no);
        frame.Panel.Holding(later);
        frame.Text!.BreaksWords = true; // it may name a folder, however long
        var (beginOnYes, beginOnNo) = (yes.AsMain().Get<MainButton>()!, no.AsMain().Get<MainButton>()!);
        dialog = new Dialog
        {
            _markLoss = answer =>
            {
                yes.Control.Tone = answer == Dialog.ButtonType.Positive ? Tones.Danger : Tones.Main;
                no.Control.Tone = answer == Dialog.ButtonType.Negative ? Tones.Danger : Tones.Neutral;
                beginOnNo.Enabled = answer == Dialog.ButtonType.Positive;
                beginOnYes.Enabled = !beginOnNo.Enabled;
            },
            _text = frame.Text!,
            _title = frame.Title,
            _header = frame.Title.Object,
            _positiveButton = new Dialog.ButtonInfo(yes, yes.Label, yes.Control.Top),
            _laterButton = later,
            _negativeButton = new Dialog.ButtonInfo(no, no.Label, no.Control.Top),
        };
        (yes.Control.Clicked, no.Control.Clicked, later.Control.Clicked) = (dialog.UI_PositiveClick, dialog.UI_NegativeClick, dialog.UI_LaterClick);
        return Parts.Window(WindowManager.DialogViewID, frame, dialog);
    }

    /// <summary>Asks before the program ends: the back action opens it when nothing else is open.</summary>
    public static Node Quit(out WindowView window)
    {
        var controller = new QuitAppController();
        var frame = Kit.Prompt(Kit.Icon(Icons.Lantern, 160), "ui/quit_title", "ui/quit_text", null,
            Kit.Button("ui/quit", Tones.Danger, QuitAppController.Quit, 340),
            Kit.Button("ui/back", Tones.Neutral, controller.Close, 340).AsMain());
        var node = Parts.Window(QuitAppController.WindowID, frame, controller, new QuitAppView { _progress = frame.Text!.Localized() });
        window = node.Get<WindowView>()!;
        return node;
    }

    /// <summary>Takes every press while the store is busy.</summary>
    public static Node PurchaseBlocker()
    {
        var screen = Kit.Box(Kit.Column(20, Align.Center, Kit.Icon(Icons.Hourglass, 160), Kit.Words("shop/purchase_running", Fonts.Label)))
            .With(new ClickArea(), Kit.Shade()).Over().Hidden();
        return Kit.Box(screen).Named("Purchase blocker").With(new IAPLoadingScreenController { _loadingScreen = screen }).Over();
    }

    /// <summary>A toast. It stands in the middle of the screen, or close below what it speaks of.</summary>
    public static Node Message()
    {
        var (text, fade) = (Kit.Text(""), new FadeGroup { TakesInput = false });
        var view = new InfoMessageView { _canvasGroup = fade, _text = text };
        var message = Parts.Part("Message", [fade, new InfoMessageController { _view = view }, view], Kit.Toast(text).At(Anchor.Center));
        view._place = about =>
        {
            message.At(Anchor.Center, 0, 160);
            if (about is Node { Corners: var place })
                Foreground.Move(message, new Vector2(place.Center.X, place.LowerLeft.Y - Below * Screen.Unit));
        };
        return message.Unshown().At(Anchor.Center, 0, 160);
    }
}
