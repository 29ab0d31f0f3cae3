using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>All difficulties, the locked ones with what opens them.</summary>
internal static class DifficultyWindow
{
    private const float Width = 900, Height = 132;

    private static readonly Template<ListItemController> Entry = new("Difficulty", () =>
    {
        var small = Fonts.Small with { LineHeight = 27 };
        var (name, description) = (Parts.Text("", Fonts.CardName with { LineHeight = 38 }, Color.White, Align.Left), Parts.Text("", small, Tones.Quiet, Align.Left));
        var level = Parts.Text("ui/difficulty_opens", small, Tones.Bad, Align.Left);
        var (skulls, chosen) = (new Image { KeepsShape = true, TakesInput = false }, Kit.Layer(Shapes.Frame(26, 6), Tones.Gold));
        var (padlock, current) = (Kit.Icon(Icons.Lock, 60), Kit.Icon(Icons.Check, 60));
        var words = new Node
        {
            Name = "Words",
            Components = { new ColumnLayout { Align = Align.Left } },
            Children = { name.Node(), description.Node(), level.Node() },
        };
        var item = new ListItemView { _selectedImages = [chosen] };
        var view = new DungeonDifficultyView
        {
            _name = name,
            _description = description,
            _level = level,
            _icon = skulls,
            _lockParent = padlock,
            _selectedParent = current,
        };
        return Parts.Part("Difficulty", [new ListItemController(), item, new DungeonDifficultyController { _icons = SheetIcons.Difficulties }, view],
            new Node
            {
                Name = "Row",
                Components = { Kit.Ground(Shapes.Box(26), Tones.Edge), Kit.Layer(Shapes.Box(22), ("#5a4784", "#43335f"), 4), chosen, new Button { Clicked = item.UI_Click } },
                Children =
                {
                    new Node { Components = { skulls } }.Sized(210, 54).At(Anchor.Left, 26),
                    words.Sized(520).At(Anchor.Left, 262),
                    current.At(Anchor.Right, -24),
                    padlock.At(Anchor.Right, -24),
                },
            }.Over()).Sized(Width, Height);
    });

    public static Node Build()
    {
        var items = new Node { Name = "Items", Components = { new ColumnLayout { Gap = 14 } } }.At(Anchor.Top);
        var list = new ListController();
        var select = Kit.Button("ui/select", Tones.Main, null, 360, Sizes.LargeButton);
        var view = new SelectDungeonDifficultyView { _difficultiesListController = list, _selectButton = select.Control };
        select.Control.Clicked = view.UI_Select;
        select.Components.Add(new DisabledButtonClick { OnDisabledButtonClick = view.UI_Select });
        var frame = Kit.Window("ui/choose_difficulty", 1000, SceneParts.CloseWindow);
        frame.Body.Children.Add([Parts.Part("List", [list, new ListView { _listItem = Entry, _itemsParent = items }], items).Over(), select.At(Anchor.Bottom)]);
        return Parts.Window(MainMenuWindows.GameDifficulty, frame, new SelectDungeonDifficultyController(), view);
    }
}
