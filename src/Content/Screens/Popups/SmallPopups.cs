/*
 * Builds two prompts and a notice board from kit nodes, each joined with its controller and view
 * by Parts. In RateUs the view is made before the prompt, since the stars and the buttons call its
 * methods and each star adds its own callback to the view.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Short questions and notices of the town.</summary>
internal static class SmallPopups
{
    public static Node AppUpdate()
    {
        // The first button only closes the window; the second runs the view's static handler and
        // is not given ClosesWindow.
        var frame = Kit.Prompt(Kit.Icon(Icons.Bell, 160), "ui/update_title", "", null,
            Kit.Button("ui/later", Tones.Neutral, width: 340).ClosesWindow(),
            Kit.Button("ui/update", Tones.Main, AppUpdateInfoView.UI_Update, 340));
        var view = new AppUpdateInfoView { _info = frame.Text!.Localized("ui/update_text") };
        return Parts.Window(MainMenuWindows.AppUpdate, frame, new AppUpdateInfoController(), view);
    }

    public static Node RateUs()
    {
        var rate = Kit.Button("ui/rate", Tones.Main, width: 728, height: Sizes.LargeButton);
        var view = new RateUsView { _rateButton = rate.Control };
        rate.Control.Clicked = view.UI_RateUsClicked;
        // The stars are built in rising order, and each adds itself to the view's list, so index 0
        // belongs to star 1. Keys begin on the later button, not on the gold one.
        var frame = Kit.Prompt(Kit.Icon(Icons.Lantern, 160), "ui/rate_title", "ui/rate_text",
            Kit.Column(28, Kit.Row(16, [.. Enumerable.Range(1, RateUsView.MostStars).Select(count => Star(count, view))]), rate),
            Kit.Button("ui/rate_never", Tones.Neutral, view.UI_RejectClicked, 354),
            Kit.Button("ui/later", Tones.Neutral, view.UI_RemindMeLaterClicked, 354).AsMain());
        return Parts.Window(MainMenuWindows.RateUs, frame, new RateUsController(), view);
    }

    /// <summary>The developers' announcement or the guild's, on the world page.</summary>
    public static Node InfoBoard()
    {
        var words = Kit.Words("", Fonts.Small, Tones.Text);
        // The icon ends at 16 + 44 = 60, and the text's left margin of 68 keeps 8 between them.
        var board = Kit.Paint(Kit.Layer(Shapes.Box(26), Tones.Edge.Fade(0.72f))).Holding(
            Kit.Icon(Icons.Bell, 44).At(Anchor.Left, 16),
            words.Over(new Margins(68, 6, 20, 6)));
        var controller = new InfoBoardController { _notices = AdvertScreen.Notices };
        return Parts.Part("Board", [controller, new InfoBoardView { _text = words.Label, _board = board }], board.Over()).Sized(680, 76);
    }

    private static Node Star(int count, RateUsView view)
    {
        var star = Kit.Picture(Icons.Star, 104, grey: true);
        view._stars.Add(isLit =>
        {
            // The old state has to be read before it is overwritten below. Only a star that goes
            // from grey to lit swells: going from two stars to four moves the third and fourth,
            // not the first two.
            if (isLit && star.IsGrey)
                Motions.Swell(star);
            star.IsGrey = !isLit;
        });
        return Kit.Box(star).Named($"Star {count}").Sized(120, 120).Touchable(() => view.UI_SelectedStars(count));
    }
}
