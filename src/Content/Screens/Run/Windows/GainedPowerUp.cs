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
        var (name, title) = (Parts.Text("", Fonts.CardName, Color.White, Align.Left), Kit.Text("ui/powerup_gained", Fonts.Small, Tones.Quiet, Align.Left));
        var card = new PowerUpController();
        var shown = new PowerUpView { _icon = slot.Picture, _name = name, _level = slot.Text, UseColors = (rarity, _) => slot.Tone = Tones.Of(rarity) };
        var panel = new Node
        {
            Name = "Panel",
            Components = { Kit.PanelLayers(("#5a4784", "#3a2a5c"), "#a78ad8", 34), new RowLayout { Gap = 18, Padding = new Margins(18, 14, 34, 14), Align = Align.Left } },
            Children = { slot, new Node { Name = "Words", Components = { new ColumnLayout { Align = Align.Left } }, Children = { title, name.Node() } } },
        };
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var (sound, comes) = (new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.RewardRare }, new Feedback
        {
            Effects =
            {
                new FadeEffect { Target = fade, From = 0, To = 1, Length = 0.15f },
                new ScaleEffect { Target = panel, From = new Vector3(0.8f), Length = 0.25f, Curve = Curve.Back },
                new FadeEffect { Target = fade, To = 0, At = Stays, Length = 0.4f },
            },
        });
        var view = new GainedPowerupView { _powerupController = card, _voice = sound, _voiceDelay = 0.1f, _feedbackPlayer = comes };
        return Parts.Part("Gained power-up", [new GainedPowerupController(), view, sound, comes, fade],
            Parts.Part("Card", [card, shown], panel.At(Anchor.Center)).Over()).Sized(600, 132);
    }
}
