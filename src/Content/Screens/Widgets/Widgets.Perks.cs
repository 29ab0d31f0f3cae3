using Quendal.UI;

namespace Quendal.Content;

internal static partial class Widgets
{
    /// <summary>A perk's medal, with its rank at the foot and a badge while the next one can be paid.</summary>
    /// <param name="isForSale">With that badge, and with a padlock while the account's level is too low for the next rank.</param>
    public static Widget<PerkThumbnailController, MedalNode> Perk(float side, Tone tone, bool isForSale = true)
    {
        var medal = Kit.Medal(null, tone, side);
        var rank = Kit.Tag("", Tones.Neutral);
        var padlock = Kit.Lock(side * 0.46f).Hidden();
        var badge = Badge(new SimpleBadgeController());
        medal.Holding(padlock.At(Anchor.Center), rank.At(Anchor.Bottom, 0, -12), badge);
        return new("Perk", NewPerkThumbnail(canShowLock: isForSale), medal, new PerkThumbnailView
        {
            _icon = medal.Icon,
            _inactive = isInactive => medal.IsGrey = isInactive,
            _levels = rank.Label.Localized("ui/current_max"),
            _badge = isForSale ? badge.Get<SimpleBadgeController>() : null,
            _lock = padlock,
        });
    }

    public static PerkThumbnailController NewPerkThumbnail(bool canShowLock = true) => new() { _perkIcons = SheetIcons.Perks, _canShowLock = canShowLock };
}
