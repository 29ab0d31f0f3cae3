/*
 * Builds the window in which the player picks a difficulty. Entry describes one row, and the list
 * view makes rows from it inside a column. The list controller is shared between that list and the
 * window's own view, which is how the choice reaches the rows and comes back from them.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>All difficulties, the locked ones with what opens them. A press on one takes it.</summary>
internal static class DifficultyWindow
{
    private static readonly Template<ListItemController> Entry = Parts.Entry("Difficulty", () =>
    {
        var row = Kit.Plate(Tones.Raised);
        var picture = Kit.Picture(null, 124);
        // The size of 0 is only a start; the skulls get 190 by 48 where the row is put together.
        var skulls = Kit.Picture(null, 0);
        var name = Kit.Words("", Fonts.CardName, Color.White, Align.Left);
        var description = Kit.Words("", Fonts.Small with { LineHeight = 27 }, Tones.Text, Align.Left);
        var opens = Kit.Words("", Fonts.Small with { LineHeight = 27 }, Tones.Bad, Align.Left);
        // Tick and padlock take the same place, 24 from the right edge. With their 60 they reach
        // 84 inwards, so the skulls, which end at 104, stay 20 clear of them.
        var current = Kit.Icon(Icons.Tick, 60);
        var padlock = Kit.Icon(Icons.Lock, 60);
        var item = new ListItemView { _selectedImages = [row.Ring] };
        var card = new DungeonDifficultyController { _icons = SheetIcons.Difficulties };
        var view = new DungeonDifficultyView
        {
            _name = name.Label.Localized(),
            _description = description.Label.Localized(),
            _level = opens.Label.Localized("ui/difficulty_opens"),
            _icon = skulls.Image,
            _thumbnail = picture.Image,
            _lockParent = padlock,
            _selectedParent = current,
            _paintLocked = isLocked =>
            {
                // A locked row also gives up its description, which leaves the column to the name
                // and the line on what opens it.
                row.Paint(isLocked ? Tones.Sunk : Tones.Raised);
                (picture.IsGrey, description.Active) = (isLocked, !isLocked);
            },
        };
        var entry = Parts.Part("Difficulty", [new ListItemController(), item, card, view],
            row.Pressable(item.UI_Click).AsMain(card.Selected).AsMain(card.IsNew, Priority.New).Over().Holding(
                picture.At(Anchor.Left, 20),
                Kit.Column(0, name, description, opens).Sized(480).At(Anchor.Left, 166),
                skulls.Sized(190, 48).At(Anchor.Right, -104),
                current.At(Anchor.Right, -24),
                padlock.At(Anchor.Right, -24)));
        // The picture is 124 high, so the wide shape leaves 6 above and below it; the other shape
        // gives the texts more height.
        return entry.Shaped(isWide => entry.Sized(0, isWide ? 136 : 172));
    });

    public static Node Build()
    {
        var rows = Kit.Column(12);
        var list = new ListController();
        var frame = Kit.Window("ui/choose_difficulty", (Sizes.Window, 838), 1018,
            Parts.Part("List", [list, new ListView { _listItem = Entry, _itemsParent = rows }], rows.Over()).Over());
        return Parts.Window(MainMenuWindows.GameDifficulty, frame,
            new SelectDungeonDifficultyController { _autoConfirm = true },
            new SelectDungeonDifficultyView { _difficultiesListController = list });
    }
}
