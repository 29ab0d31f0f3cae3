using Quendal.UI;

namespace Quendal.Content;

/// <summary>The magic chest on the world page: filled with a word that it can be claimed, or empty with the time until then.</summary>
internal static class MagicChestButton
{
    public static ButtonNode Build(Action open)
    {
        var button = Kit.SideButton(Pictures.MagicChestEmpty, "ui/magic_chest", open);
        var claim = GuildNotices.BringClocks ? Kit.Tag("ui/claim", Tones.Yes, 38) : Kit.Box();
        var countdown = GuildNotices.BringClocks ? Widgets.Countdown(new MagicChestClaimCountdownController(), height: 38) : Kit.Box();
        var view = new MagicChestButtonView
        {
            _claimText = claim,
            _countdown = countdown,
            _image = button.GetBelow<Image>(inactiveToo: true).First(image => image.Sprite == Pictures.MagicChestEmpty),
            _normalSprite = Pictures.MagicChestEmpty,
            _claimSprite = Pictures.MagicChestFull,
        };
        return button.Holding(
            Parts.Part("State", [new MagicChestButtonController(), view], claim, countdown.At(Anchor.Center)).Sized(124, 38).At(Anchor.Bottom, 0, 4));
    }
}
