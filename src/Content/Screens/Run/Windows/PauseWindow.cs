using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Opens with the back action, and by itself when the player turns away.</summary>
internal static class PauseWindow
{
    private const float Entry = 112;

    private static readonly Template<ListItemController> Curse = new("Curse", () =>
    {
        var slot = Kit.CurseSlot(Icons.Curse, Entry);
        var item = new ListItemView();
        slot.Components.Add(new Button { Clicked = item.UI_Click });
        var view = new CurseView { _icon = slot.Components.OfType<Image>().Last(), _title = Kit.Text(""), _description = Kit.Text("") };
        return Parts.Part("Curse", [new ListItemController(), item, new CurseController { _icons = SheetIcons.Curses }, view], slot).Sized(Entry, Entry);
    });

    public static Node Build(LoadScene town, out WindowView window)
    {
        var place = Parts.Text("ui/pause_room", Fonts.Label, Tones.Quiet);
        var (powerUps, curses) = (List("ui/pause_powerups", PowerUpCards.Owned, rows: 2), List("ui/pause_curses", Curse, rows: 1));
        var nothing = new Node { Name = "Nothing", Children = { Kit.Icon(Icons.Altar, 190).At(Anchor.Center, 0, 40), Kit.Text("ui/pause_nothing", Fonts.Text, Tones.Quiet).At(Anchor.Center, 0, -100) } };
        var view = new GamePauseView
        {
            _dungeonAndRoom = place,
            _powerupsParent = powerUps,
            _powerupsListController = powerUps.GetBelow<ListController>(inactiveToo: true).Single(),
            _powerupsListView = powerUps.GetBelow<ListView>(inactiveToo: true).Single(),
            _cursesParent = curses,
            _nothing = nothing,
            _cursesListController = curses.GetBelow<ListController>(inactiveToo: true).Single(),
            _cursesListView = curses.GetBelow<ListView>(inactiveToo: true).Single(),
        };
        var frame = Kit.Window("ui/pause", 960, view.UI_ContinueClick);
        frame.Body.Children.Add(
        [
            place.Node().Sized(940, 48).At(Anchor.Top),
            new Node { Name = "Gains", Components = { new ColumnLayout { Gap = 22, Align = Align.Top } }, Children = { powerUps, curses } }.At(Anchor.Top, 0, -74),
            nothing.Over(),
            AdvertLadderWindow.Entry(Kit.IconButton(Icons.Advert, Tones.Other, () => Open(Core.Windows.AdsStack), 80)
                .Named("ui/advert_ladder").Tip("ui/advert_ladder"), isInRun: true).At(Anchor.TopLeft, 0, 2),
            new Node
            {
                Name = "Buttons",
                Components = { new RowLayout { Gap = Sizes.Gap, Align = Align.Center } },
                Children =
                {
                    Kit.IconButton(Icons.Settings, Tones.Neutral, view.UI_SettingsClick, Sizes.LargeButton).Named("ui/settings").Tip("ui/settings"),
                    Kit.IconButton(Icons.Question, Tones.Neutral, view.UI_HelpClick, Sizes.LargeButton).Named("ui/help").Tip("ui/help"),
                    Kit.Button("ui/exit_run", Tones.Neutral, view.UI_ExitClick, 320, Sizes.LargeButton),
                    Kit.Button("ui/continue", Tones.Main, view.UI_ContinueClick, 340, Sizes.LargeButton),
                },
            }.At(Anchor.Bottom),
        ]);
        var node = Parts.Window("Pause", frame, new GamePauseController { _loadScene = town }, view);
        window = node.Get<WindowView>()!;
        return node;
    }

    private static void Open(string window) => Workflow.Instance.DIContainer.Get<WindowManager>()!.OpenWithouthCloseFocussed(window);

    private static Node List(string title, Template<ListItemController> entry, int rows)
    {
        var height = rows * (Entry + Sizes.Gap) + 16;
        var grid = Kit.Grid(920, height, 7, new Vector2(Entry));
        return new Node
        {
            Name = title,
            Components = { new ColumnLayout { Gap = 4, Align = Align.Center } },
            Children =
            {
                Kit.Section(title, 900),
                Parts.Part("List", [new ListController(), new ListView { _listItem = entry, _itemsParent = grid.Items }], grid.At(Anchor.Center)).Sized(920, height),
            },
        };
    }
}
