using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>All difficulties, the locked ones with what opens them, beside the one that is being looked at.</summary>
internal static class DifficultyWindow
{
    private static readonly Template<ListItemController> Entry = Parts.Entry("Difficulty", () =>
    {
        var row = Kit.Plate(Tones.Raised);
        var skulls = Kit.Picture(null, 0);
        var name = Kit.Words("", Fonts.CardName, Color.White, Align.Left);
        var opens = Kit.Words("", Fonts.Small with { LineHeight = 27 }, Tones.Bad, Align.Left);
        var current = Kit.Icon(Icons.Tick, 60);
        var padlock = Kit.Icon(Icons.Lock, 60);
        var item = new ListItemView { _selectedImages = [row.Ring] };
        var view = new DungeonDifficultyView
        {
            _name = name.Label.Localized(),
            _level = opens.Label.Localized("ui/difficulty_opens"),
            _icon = skulls.Image,
            _lockParent = padlock,
            _selectedParent = current,
            _paintLocked = isLocked => row.Paint(isLocked ? Tones.Sunk : Tones.Raised),
        };
        return Parts.Part("Difficulty", [new ListItemController(), item, NewCard(), view],
            row.Pressable(item.UI_Click).Over().Holding(
                skulls.Sized(210, 54).At(Anchor.Left, 26),
                Kit.Column(0, name, opens).Sized(520).At(Anchor.Left, 262),
                current.At(Anchor.Right, -24),
                padlock.At(Anchor.Right, -24))).Sized(0, 124);
    });

    public static Node Build()
    {
        var rows = Kit.Column(12);
        var list = new ListController();
        var detail = NewCard();
        var select = Kit.Button("ui/select", Tones.Main, null, 420, Sizes.LargeButton);
        var view = new SelectDungeonDifficultyView { _difficultiesListController = list, _selectButton = select.Control, _difficultyDetail = detail };
        select.Control.Clicked = view.UI_Select;
        select.With(new DisabledButtonClick { OnDisabledButtonClick = Refused });
        var frame = Kit.Window("ui/choose_difficulty", (1520, 920), 1560,
            Detail(detail).Put((0, 0, 560, 668), (0, 0, 956, 620)),
            Parts.Part("List", [list, new ListView { _listItem = Entry, _itemsParent = rows }], rows.Over()).Put((584, 0, 876, 668), (0, 640, 956, 668)),
            select.At(Anchor.BottomRight));
        return Parts.Window(MainMenuWindows.GameDifficulty, frame, new SelectDungeonDifficultyController(), view);

        void Refused()
        {
            Motions.Refuse(select);
            view.UI_Select();
        }
    }

    private static Node Detail(DungeonDifficultyController controller)
    {
        var name = Kit.Words("", Fonts.Title, Color.White);
        var picture = Kit.Picture(null, 400);
        var description = Kit.Words("", Fonts.Text);
        var view = new DungeonDifficultyView { _name = name.Label.Localized(), _description = description.Label.Localized(), _thumbnail = picture.Image };
        return Parts.Part("Detail", [controller, view],
            Kit.Showcase(Tones.Ember).Over().Holding(
                Kit.Halo("#ffb45a", 520, picture).At(Anchor.Center, 0, 44),
                name.Sized(-48, 84).At(Anchor.TopEdge, 0, -28),
                description.Sized(-64, 170).At(Anchor.BottomEdge, 0, 28)));
    }

    private static DungeonDifficultyController NewCard() => new() { _icons = SheetIcons.Difficulties };
}
