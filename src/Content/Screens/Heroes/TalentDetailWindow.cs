/*
 * Builds the window of one talent on top of the general RankWindow, adding the talent's medal, the
 * cards it costs, the skin it may require and a button for the next talent. Upgrades start at the
 * RankWindow, which is given UpgradeCommand, and end in OnUpgraded, which starts the celebration.
 * The medal's colour flows the other way, from thumbnail to window.
 */
using Quendal.UI;

namespace Quendal.Content;

internal static class TalentDetailWindow
{
    /// <summary>The number of ranks of the longest talent.</summary>
    private const int MostRanks = 3;

    public static Node Build()
    {
        // Thumbnail and window need each other: the window takes the medal in its constructor, and
        // the medal reports its tone to the window. Declaring the variable first breaks the
        // circle, and a tone reported before the window exists is dropped.
        RankWindow? window = null;
        var controller = new TalentDetailController();
        var thumbnail = TalentTree.Thumbnail(RankWindow.MedalSide, showsRank: false, tone => window?.Present(tone));
        var allHeroes = TalentTree.AllHeroes();
        var cards = Widgets.UpgradeMaterial();
        var face = SkinFaces.Face();
        var needsSkin = Kit.Row(20, Align.Right, Kit.Words("ui/required_skin", Fonts.Label, Tones.Quiet).Sized(0, 60), face);
        window = new RankWindow(thumbnail, "ui/talent_rank", rows: 6, controller.UpgradeCommand, controller.CurrentRank);
        window.Showcase.Holding(allHeroes.At(Anchor.Top, 0, -20));
        cards.Holding(Kit.Words("ui/card_ways", Fonts.Small, Tones.Quiet, Align.Left).Sized(890, 36).At(Anchor.TopLeft, 20, 82));
        // Cards and required skin share the foot; the view gets each as a separate parent.
        window.Foot.Holding(cards.Sized(430, 96).At(Anchor.Left, 4), needsSkin.Over(new Margins(0, 0, 12, 0)));
        window.Price.Controller.HandleInvalidPayment = true;
        var next = Widgets.Next("ui/next_talent", controller.NextCommand, thumbnail, window.Price);
        window.Well.Holding(next.At(Anchor.BottomRight, -16, 62)); // talents have few ranks, and below it stands where cards come from
        face.Look.Pressable(face.Controller.OpenHeroSkinDetail);
        controller.OnUpgraded += () =>
        {
            // Passes the number of bonus lines that are open after the upgrade: with three lines
            // and one still locked, that is 2.
            window.Celebrate(controller.Bonuses.Value.Count(line => !line.Locked));
            World.First<CursorHome>()?.ForgetWayBack(); // another talent may be the next to grow
        };
        return Parts.Window(MainMenuWindows.TalentDetail, window.Frame, controller, new TalentDetailView
        {
            _thumbnail = thumbnail.Controller,
            _title = window.Frame.Title.Localized(),
            _rank = window.Rank,
            _allHeroesParent = allHeroes,
            _propertiesParent = window.Lines,
            _properties = window.AddLines<HeroTalentPropertyController, HeroTalentPropertyView>(MostRanks, () => new() { _bonusHelper = BonusTable.Bonuses }),
            _upgradeParent = cards,
            _upgrades = [cards.Controller],
            _buttonsParent = window.Price,
            _paymentPriceController = window.Price.Controller,
            _requiredSkinParent = needsSkin,
            _requiredHeroSkin = face.Controller,
            _notOnSale = window.NotOnSale,
            _next = next,
        });
    }
}
