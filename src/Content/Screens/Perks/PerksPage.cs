/*
 * Builds a scrolling grid of perk columns and the cards in them. Build makes one list controller
 * for each category and gives it both to the page's view and to Column, whose list view makes its
 * entries from a template around Card. Arrange fits the grid to the screen and to whether the
 * survivor column is active. Within a card, the views change its look through the local functions
 * at the end of Card.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The account's perks, a column for each category.</summary>
internal static class PerksPage
{
    /// <summary>
    /// Seven cards and their gaps take 7 * 116 + 6 * 8 = 860, and a column's margins 108 + 18,
    /// which makes 986 of the 992. Change one of these numbers and the others have to follow.
    /// </summary>
    private const float CardHeight = 116, ColumnHeight = 992;

    /// <summary>Of a column, and what a card is higher by where letters are large.</summary>
    private const int MostCards = 7, Growth = 34;

    public static Node Build()
    {
        var view = new PlayerPerksView
        {
            _combatListController = new ListController(),
            _professionListController = new ListController(),
            _otherListController = new ListController(),
            _survivorListController = new ListController(),
        };
        // Made ahead of the grid, since the handler and Arrange below both need to reach this
        // column.
        var nights = Column(PerkCategory.Survivor, "perks/category_survivor", Icons.Dark, view._survivorListController, isShort: true);
        var columns = Kit.Cells(4, 2, 0, ColumnHeight,
        [
            Column(PerkCategory.Combat, "perks/category_combat", Icons.Sword, view._combatListController),
            Column(PerkCategory.Profession, "perks/category_profession", Icons.Hammer, view._professionListController),
            Column(PerkCategory.Other, "perks/category_other", Icons.Clover, view._otherListController),
            nights,
        ]);
        view._survivorListController.Items.OnValueChanged += perks =>
        {
            // A null list compares as false, so it hides the column just as an empty one does.
            // This has to be set before Arrange, which reads it to count the columns.
            nights.Active = perks?.Count > 0;
            Arrange();
        };
        // Arrange ignores what it is passed and reads ByShape itself, so both callbacks and the
        // list's handler can share it.
        return Parts.Part("Perks", [new PlayerPerksController(), view], Kit.Page(
            Kit.Scroll(columns.Shaped(_ => Arrange()).InSmall(_ => Arrange())).Over(new Margins(0, -12))));

        // the nights come last: until the first of their perks is in sight, the others share the room
        void Arrange()
        {
            var grid = columns.Get<GridLayout>()!;
            // A screen that is not wide has two columns whether or not the survivor column is
            // active; a wide one has four with it and three without.
            grid.Columns = !ByShape.IsWide ? 2 : nights.Active ? 4 : 3;
            // In the small layout each of up to seven cards is 34 higher, so the column becomes
            // 992 + 7 * 34 = 1230 high.
            grid.Cell = new Vector2(0, ColumnHeight + (ByShape.IsSmall ? MostCards * Growth : 0));
        }
    }

    /// <summary>
    /// Survivor takes the last case. The perk's own window asks here too, which keeps its colour
    /// the same as the column's.
    /// </summary>
    public static Tone ToneOf(PerkCategory category) => category switch
    {
        PerkCategory.Combat => Tones.Danger,
        PerkCategory.Profession => Tones.Boss,
        PerkCategory.Other => Tones.Yes,
        _ => Tones.Other,
    };

    /// <param name="isShort">The room below its cards shows its emblem.</param>
    private static PlateNode Column(PerkCategory category, string title, Sprite icon, ListController list, bool isShort = false)
    {
        var tone = ToneOf(category);
        var cards = Kit.Column(8);
        // Cards are made while the game runs, each in the tone of its column.
        var view = new ListView { _listItem = Parts.Entry("Perk", () => Card(tone)), _itemsParent = cards };
        // The title row ends 10 + 96 = 106 below the top edge, and the cards' margin of 108 keeps
        // them just clear of it.
        return Kit.Plate(Tones.Sunk, 32, new Tone(tone.Lower, Tones.Line.Dim(0.6f))).Holding(
            Kit.Paint(Kit.Layer(Shapes.Box(24), new Tone(tone.Lower, tone.Lower.Fade(0)))).Sized(-16, 230).At(Anchor.TopEdge, 0, -8),
            isShort ? Kit.Halo(tone.Upper.Fade(0.3f), 260, Kit.Picture(icon, 150, grey: true)).At(Anchor.Bottom, 0, 4) : null,
            Kit.Row(12, Kit.Icon(icon, 68), Kit.Words(title, Fonts.Heading, Color.White).Sized(0, 68)).Sized(-30, 96).At(Anchor.TopEdge, 0, -10),
            Parts.Part($"{category}", [list, view], cards.At(Anchor.TopEdge)).Over(new Margins(18, 108, 18, 18)));
    }

    private static Node Card(Tone tone)
    {
        var item = new ListItemView();
        var card = new PerkController { _perkIcons = SheetIcons.Perks, _bonuses = BonusTable.Bonuses };
        var slot = new PerkSlotController();
        // AsMain takes the first control that it finds on the plate and throws if there is none,
        // so Pressable has to come before it. The card is a starting point for keys only while
        // LevelUpShowed is true.
        var plate = Kit.Plate(Tones.Raised, 26).Pressable(item.UI_Click).AsMain(slot.LevelUpShowed).With(GainTip.Perk(slot.Perk));
        var medal = Kit.Medal(null, tone, 94);
        var padlock = Kit.Lock(46).Hidden();
        var name = Kit.Words("", Fonts.Text, Color.White, Align.Left);
        var effect = Kit.Words("", Fonts.Plain(24), Tones.Quiet, Align.Left);
        effect.Shaped(isWide => effect.Label.Font = Fonts.Plain(isWide ? 24 : 28));
        var bar = Kit.Progress(tone, 0, height: 24);
        var rank = Kit.Words("", Fonts.Steady(28));
        var currency = Kit.Picture(null, 32);
        var price = Kit.Words("", Fonts.Steady(24), Tones.Coins);
        var cost = Kit.Row(6, currency, price);
        var arrow = Kit.Mark(ShowState.Upgrade).At(Anchor.TopRight, 8, 6);
        item._selectedImages = [plate.Ring];
        plate.Holding(
            medal.At(Anchor.Left, 12),
            name.At(Anchor.TopEdge, 34, -8), // clear of the arrow
            effect,
            bar,
            cost.At(Anchor.BottomRight, -86, 8),
            rank.At(Anchor.BottomRight, -20, 8),
            arrow,
            padlock.At(Anchor.TopRight, 8, 6)); // where the arrow would be: the next rank waits for the account's level
        Component[] parts =
        [
            new ListItemController(),
            item,
            Widgets.NewPerkThumbnail(),
            new PerkThumbnailView
            {
                _icon = medal.Icon,
                _inactive = isInactive => medal.IsGrey = isInactive,
                _levels = rank.Label.Localized("ui/current_max"),
                _progress = ShowProgress,
                _lock = padlock,
            },
            card,
            new PerkView { _title = name.Label.Localized(), _effect = effect.Label.Localized(), _inactive = ShowInactive },
            slot,
            new PerkSlotView { _perkController = card, _levelUp = arrow, _price = ShowPrice },
        ];
        var entry = Parts.Part("Perk", parts, plate.Over());
        // Growth is also what Arrange reckons with for each card, so both must use the same
        // number. In the small layout the card is 116 + 34 = 150 high; the name then ends at 8 +
        // 48 = 56, and the effect begins at 58.
        return entry.InSmall(isSmall =>
        {
            entry.Sized(0, CardHeight + (isSmall ? Growth : 0));
            name.Sized(-172, isSmall ? 48 : 40);
            effect.Sized(-140, isSmall ? 40 : 30).At(Anchor.TopEdge, 50, isSmall ? -58 : -46);
        });

        void ShowProgress(float share)
        {
            bar.Progress.SetNow(share);
            // Below 1 the bar has the column's tone, from 1 on it is gold. The rank's colour has
            // three steps: faint at 0, plain for a share such as 0.4, and that of coins from 1 on.
            bar.Filling.Sprite = Shapes.Bar(share < 1 ? tone : Tones.Gold);
            rank.Label.Color = share >= 1 ? Tones.Coins : share > 0 ? Tones.Text : Tones.Faint;
        }

        // the bar leaves it room
        void ShowPrice(ProductStack? asked)
        {
            cost.Active = asked is not null;
            // With a price the bar is 318 - 230 = 88 narrower and its centre moves 3 + 41 = 44 to
            // the left. That is half of the difference, so the left end stays put and the room
            // opens on the right, where the cost stands.
            bar.Sized(asked is null ? -230 : -318, 22).At(Anchor.BottomEdge, asked is null ? 3 : -41, 14);
            if (asked is null)
                return;
            (currency.Image.Sprite, price.Label.Text) = (SheetIcons.Product(asked.ProductID), TextFormat.Number(asked.Count));
        }

        void ShowInactive(bool isInactive)
        {
            // Only the plate and the name change here; the medal turns grey through the
            // thumbnail's view.
            plate.Paint(isInactive ? Tones.Sunk : Tones.Raised);
            name.Label.Color = isInactive ? Tones.Quiet : Color.White;
        }
    }
}
