using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Says for a moment what the hero has just got.</summary>
internal static class GainedPowerUp
{
    private const float Stays = 2.4f;

    public static Node Build()
    {
        var slot = new SlotNode(104);
        var name = Kit.Words("", Fonts.CardName, Color.White, Align.Left);
        var panel = Kit.Paint(Kit.PanelLayers(("#5a4784", "#3a2a5c"), "#a78ad8", 34)).Named("Panel")
            .With(new RowLayout { Gap = 18, Padding = new Margins(18, 14, 34, 14), Align = Align.Left })
            .Holding(slot, Kit.Column(0, Align.Left, Kit.Words("ui/powerup_gained", Fonts.Small, Tones.Quiet, Align.Left), name));
        var card = new PowerUpController();
        var cardView = new PowerUpView
        {
            _icon = slot.Picture,
            _name = name.Label.Localized(),
            _level = slot.Text,
            UseColors = (rarity, _) => slot.Tone = Tones.Of(rarity),
        };
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var sound = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.RewardRare };
        var motion = Motions.Notice(panel, fade, Stays);
        var view = new GainedPowerupView { _powerupController = card, _voice = sound, _voiceDelay = 0.1f, _feedbackPlayer = motion };
        return Parts.Part("Gained power-up", [new GainedPowerupController(), view, sound, motion, fade],
            Parts.Part("Card", [card, cardView], panel.At(Anchor.Center)).Over()).Sized(600, 132);
    }
}
