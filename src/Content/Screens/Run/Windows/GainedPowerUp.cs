/*
 * Builds a notice at the lower left that tells of one power-up, and wires up what plays it. The
 * outer view holds the card's controller, the sound and the motion, while the card's own view
 * writes into the notice's slot, title and text. Notice and fade also go back to the caller
 * through the out parameter.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Says for a moment what the hero has just got, and what that does.</summary>
internal static class GainedPowerUp
{
    private const float Stays = 4;

    /// <param name="shown">Its notice, and what fades it.</param>
    public static Node Build(out (Node Card, FadeGroup Fade) shown)
    {
        var slot = new SlotNode(104);
        var notice = new NoticeNode([slot], width: 720).AsCard().At(Anchor.BottomLeft, HintScreens.Place.X, HintScreens.Place.Y);
        var card = new PowerUpController();
        var cardView = new PowerUpView
        {
            _icon = slot.Picture,
            _name = notice.Title,
            _description = notice.Text._text,
            _level = slot.Text,
            UseColors = (rarity, _) => slot.Tone = Tones.Of(rarity),
        };
        // Begins unseen, and takes no input from the screen that it lies over.
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var sound = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.RewardRare };
        var motion = Motions.Notice(notice, fade, Stays);
        var view = new GainedPowerupView { _powerupController = card, _voice = sound, _voiceDelay = 0.1f, _feedbackPlayer = motion };
        shown = (notice, fade);
        return Parts.Part("Gained power-up", [new GainedPowerupController(), view, sound, motion, fade],
            Parts.Part("Card", [card, cardView], SeeThrough.Card(notice)).Over()).Over();
    }
}
