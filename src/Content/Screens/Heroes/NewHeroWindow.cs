/*
 * Shows the moment in which a new hero joins: his figure in a halo, with ribbon, name, description
 * and three buttons. Build wires these to a NewHeroController, whose Play and Teach answer two of
 * the buttons, while the third just closes the window. The entrance feedback is attached to the
 * frame and runs on a short timeline of scaling, sounds, a ring and a hop.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A hero who has just joined steps into the light.</summary>
internal static class NewHeroWindow
{
    /// <summary>Degrees.</summary>
    private const float RoomForHats = 22.5f;

    public static Node Build()
    {
        // The size of 0 is a placeholder until Shaped, further down, sets 640 or 860 to suit the
        // screen.
        var figure = Widgets.Figure(0, isSelectedHero: false);
        figure.Look.Camera.FieldOfView = RoomForHats;
        figure.Controller._isAsHeCame = true;
        var ribbon = Kit.Ribbon(Kit.Text("ui/new_hero", Fonts.Title), 700);
        var name = Kit.Words("", Fonts.PageTitle, Color.White);
        var words = Kit.Words("", Fonts.Label);
        var description = new HeroDescriptionController();
        // The description is a part with its own controller, which the window's view also receives
        // and so can drive.
        var about = Parts.Part("Description", [description, new HeroDescriptionView { _description = words.Label.Localized() }], words.Over());
        var controller = new NewHeroController();
        var goOn = Kit.Button("ui/continue", Tones.Neutral, null, 290, Sizes.LargeButton).AsMain().ClosesWindow();
        var play = Kit.Button("ui/play", Tones.Main, controller.Play, 340, Sizes.LargeButton);
        var upgrade = Kit.Button("ui/upgrade", Tones.Main, controller.Teach, 340, Sizes.LargeButton);
        // Play gives up the main tone while there is something to learn, so that it does not
        // compete with the upgrade button, which keeps that tone.
        controller.IsToLearn.OnValueChanged += isToLearn => play.Control.Tone = isToLearn ? Tones.Other : Tones.Main;
        // The times overlap on purpose: the ring starts at 0.3, just before the figure reaches
        // full size at 0.4, and the cheer waits until 0.6, when the ribbon has also finished at
        // 0.45. The ribbon unrolls sideways, as its scale starts below 1 on the first axis alone.
        var entrance = new Feedback
        {
            AtOnce = true,
            Effects =
            {
                new CallEffect { Call = () => Foreground.Play(Sounds.LevelUp) },
                new ScaleEffect { Target = figure, From = new Vector3(0.3f), Length = 0.4f, Curve = Curve.Back },
                new ScaleEffect { Target = ribbon, From = new Vector3(0.2f, 1, 1), Length = 0.45f, Curve = Curve.Back },
                new CallEffect { At = 0.3f, Call = () => Motions.Ring(figure, HeroPreview.Light) },
                new CallEffect { At = 0.6f, Call = Cheer },
            },
        };
        var frame = Kit.Moment(
            Kit.Glow("#b45cff58", 2400, 1500).At(Anchor.Center),
            Kit.Halo(HeroPreview.Light, 1100).At(Anchor.Center, 0, 140),
            RewardTiles.Sparks(350).At(Anchor.Center, 0, 140),
            figure.Shaped(isWide => figure.Sized(isWide ? 640 : 860, isWide ? 640 : 860).At(Anchor.Center, 0, isWide ? 100 : 210)),
            ribbon.At(Anchor.Top, 0, -100).InWide(Anchor.Top, 0, -52),
            name.Sized(1000, 110).At(Anchor.Center, 0, -276),
            about.At(Anchor.Center, 0, -376).Shaped(isWide => about.Sized(isWide ? 1500 : 860, 100)),
            Kit.Row(Sizes.Gap, goOn, play, upgrade).At(Anchor.Bottom, 0, 48));
        return Parts.Window(MainMenuWindows.NewHero, frame.With(entrance), controller, new NewHeroView
        {
            _render = figure.Controller,
            _description = description,
            _name = name.Label.Localized(),
            _playButton = play,
            _upgradeButton = upgrade,
        });

        void Cheer()
        {
            figure.Look.Hero.Hop();
            Foreground.Play(Sounds.Cheer);
        }
    }
}
