/*
 * Joins a RankWindow with the controller and view of one perk. The medal and the padlock are made
 * first, because the thumbnail's view draws into them and the window is built around that
 * thumbnail. The view then receives the window's texts, lines and price button, while the upgrade
 * command runs from that button to the controller.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static class PerkDetailWindow
{
    /// <summary>The number of ranks of the longest perk.</summary>
    private const int MostRanks = 9;

    public static Node Build()
    {
        var controller = new PerkDetailController();
        var medal = Kit.Medal(null, Tones.Teal, RankWindow.MedalSide);
        var padlock = Kit.Lock(76).Hidden();
        var thumbnail = new Widget<PerkThumbnailController, MedalNode>("Perk", Widgets.NewPerkThumbnail(), medal,
            new PerkThumbnailView { _icon = medal.Icon, _inactive = isInactive => medal.IsGrey = isInactive, _lock = padlock });
        // Eight rows make the list 8 * 56 + 24 = 472 high, so a ninth line is reached by
        // scrolling.
        var window = new RankWindow(thumbnail, "ui/perk_rank", rows: 8, controller.UpgradeCommand, controller.CurrentRank);
        window.Showcase.Holding(padlock.At(Anchor.TopRight, -16, -16));
        var next = Widgets.Next("ui/next_perk", controller.NextCommand, thumbnail, window.Price);
        window.Foot.Holding(next.At(Anchor.Left));
        // The count is used as a number of lines from the top: with three unlocked, the first
        // three flash. This holds only while unlocked lines come before locked ones.
        controller.OnUpgraded += () => window.Celebrate(controller.Bonuses.Value.Count(line => !line.Locked));
        return Parts.Window(Windows.PerkDetail, window.Frame, controller, new PerkDetailView
        {
            _thumbnail = thumbnail.Controller,
            _title = window.Frame.Title.Localized(),
            _rank = window.Rank,
            _propertiesParent = window.Lines,
            _properties = window.AddLines<PerkPropertyController, PerkPropertyView>(MostRanks, () => new() { _bonusHelper = BonusTable.Bonuses }),
            _buttonsParent = window.Price,
            _paymentPriceController = window.Price.Controller,
            _notOnSale = window.NotOnSale,
            _next = next,
            _presented = perk => window.Present(medal.Tone = PerksPage.ToneOf(perk.Category)),
        });
    }
}
