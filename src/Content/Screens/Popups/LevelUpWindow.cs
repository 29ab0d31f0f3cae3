/*
 * Builds the window that shows a new account level: a star with the number, a ribbon, the rewards
 * and three lines of text. LevelUpView is given the labels, the rewards' controller and the sound,
 * while a separate Feedback moves the star and the ribbon. A box over the whole frame takes the
 * press that closes the window.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The account's new level stamps down on a star, and its rewards are dealt out below.</summary>
internal static class LevelUpWindow
{
    public static Node Build()
    {
        var level = Kit.Words("", Fonts.PageTitle with { Size = 124, LineHeight = 140 }, Color.White);
        var star = Kit.Icon(Icons.Star, 400).Holding(level.Sized(200, 150).At(Anchor.Center, 0, -14));
        var ribbon = Kit.Ribbon(Kit.Text("ui/level_up", Fonts.Title), 700);
        var rewards = RewardTiles.Build();
        var challenge = Kit.Words("", Fonts.Text, Tones.Gold.Upper);
        var perks = Kit.Words("", Fonts.Text, Tones.Gold.Upper);
        var nextPerks = Kit.Words("", Fonts.Text);
        var fanfare = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.LevelUp };
        // The star shrinks from twice its size in 0.3, and the ring is called at 0.2, just before
        // the star comes to rest. The ribbon spreads from a fifth of its width and takes longest,
        // 0.45.
        var entrance = new Feedback
        {
            AtOnce = true,
            Effects =
            {
                new ScaleEffect { Target = star, From = new Vector3(2), Length = 0.3f, Curve = Curve.Back },
                new ScaleEffect { Target = ribbon, From = new Vector3(0.2f, 1, 1), Length = 0.45f, Curve = Curve.Back },
                new CallEffect { At = 0.2f, Call = () => Motions.Ring(star, Tones.Gold.Upper) },
            },
        };
        // The last box carries the button for the whole frame. Its click runs LookAnew, which does
        // nothing if there is no CursorHome, and ClosesWindow adds the closing. AsMain needs a
        // control to attach to, so it follows the button.
        var frame = Kit.Moment(
            Kit.Glow("#b45cff58", 2400, 1500).At(Anchor.Center),
            Kit.Halo("#ffd95a", 1100).At(Anchor.Center, 0, 340),
            RewardTiles.Sparks(350).At(Anchor.Center, 0, 340),
            star.At(Anchor.Center, 0, 350),
            ribbon.At(Anchor.Center, 0, 100),
            rewards,
            Kit.Column(4, challenge.Sized(1000, 44), perks.Sized(1000, 44), nextPerks.Sized(1000, 44)).At(Anchor.Bottom, 0, 110),
            Kit.PressOn().At(Anchor.Bottom, 0, 22),
            Kit.Box().With(new ClickArea(), new Button { Clicked = LookAnew }).Named("ui/press_to_continue").ClosesWindow().AsMain().Over());
        var view = new LevelUpView
        {
            _levels = [level.Label],
            _rewards = rewards.Controller,
            _challenge = challenge.Label.Localized("ui/level_up_event"),
            _perks = perks.Label.Localized("ui/level_up_perks"),
            _nextPerks = nextPerks.Label.Localized("ui/level_up_next"),
            _soundEffect = fanfare,
            _taken = reward => Motions.FlyToPurse(reward.ProductID, reward.Count, ribbon),
        };
        // The sound source goes to the view and also onto the window's node as a component.
        // Parts.Window takes only the BaseView among these as views to show and hide.
        return Parts.Window(Windows.LevelUp, frame.With(entrance), new LevelUpController(), view, fanfare);
    }

    /// <summary>With the new level something else may be the best next step than what keys pointed at before.</summary>
    private static void LookAnew() => World.First<CursorHome>()?.ForgetWayBack();
}
