/*
 * Builds the pause window: the name of the place, the hero's power-ups and curses as two grids,
 * and the buttons below. Each grid comes with its own list controller and view, and the window's
 * view receives all of them, together with the text for when there is nothing to list. Buttons
 * call straight into that view, which is why it is made after the lists but before the frame.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Opens with the back action, and by itself when the game's window loses the focus.</summary>
internal static class PauseWindow
{
    /// <summary>
    /// Curses take the size of the owned power-ups, so that one cell size fits both grids.
    /// </summary>
    private const float Side = PowerUpCards.OwnedSide;

    /// <summary>
    /// An entry of the curse list. Its slot is the button, and a press goes on to the list item's
    /// view, while the curse's own view only gets the picture.
    /// </summary>
    private static readonly Template<ListItemController> Curse = Parts.Entry("Curse", () =>
    {
        var slot = Kit.CurseSlot(Icons.Curse, Side);
        var item = new ListItemView();
        return Parts.Part("Curse", [new ListItemController(), item, new CurseController { _icons = SheetIcons.Curses }, new CurseView { _icon = slot.Picture }],
            slot.With(new Button { Clicked = item.UI_Click })).Sized(Side, Side);
    });

    /// <summary>
    /// Hands the window's view out beside the node, so that the caller can open or watch it without
    /// a search. The town scene goes to the controller.
    /// </summary>
    public static Node Build(LoadScene town, out WindowView window)
    {
        var place = Kit.Words("", Fonts.Label, Tones.Quiet);
        var powerUps = Gains("ui/pause_powerups", PowerUpCards.Owned, rows: 2);
        var curses = Gains("ui/pause_curses", Curse, rows: 1);
        var nothing = Kit.Box(
            Kit.Icon(Icons.Altar, 190).At(Anchor.Center, 0, 40),
            Kit.Text("ui/pause_nothing", Fonts.Text, Tones.Quiet).At(Anchor.Center, 0, -100)).Named("Nothing");
        var view = new GamePauseView
        {
            _place = place.Label.Localized(),
            _powerupsParent = powerUps.Section,
            _powerupsListController = powerUps.List,
            _powerupsListView = powerUps.View,
            _cursesParent = curses.Section,
            _cursesListController = curses.List,
            _cursesListView = curses.View,
            _nothing = nothing,
        };
        var ladder = Kit.IconButton(Icons.Notice, Tones.Other, view.UI_AdsStackClick, 80).Named("ui/advert_ladder").Tip("ui/advert_ladder");
        // The frame gets the same handler as the Continue button, so both ways out of the pause
        // end alike.
        var frame = Kit.Window("ui/pause", 960, view.UI_ContinueClick);
        frame.Body.Holding(
            place.Sized(940, 48).At(Anchor.Top),
            Kit.Column(22, Align.Top, powerUps.Section, curses.Section).At(Anchor.Top, 0, -74),
            nothing.Over(),
            AdvertLadderWindow.Entry(ladder, isInRun: true)?.At(Anchor.TopLeft, 0, 2),
            Kit.Row(Sizes.Gap,
                Kit.IconButton(Icons.Settings, Tones.Neutral, view.UI_SettingsClick, Sizes.LargeButton).Named("ui/settings").Tip("ui/settings"),
                Kit.IconButton(Icons.Question, Tones.Neutral, view.UI_HelpClick, Sizes.LargeButton).Named("ui/help").Tip("ui/help"),
                Kit.Button("ui/exit_run", Tones.Neutral, view.UI_ExitClick, 320, Sizes.LargeButton),
                Kit.Button("ui/continue", Tones.Main, view.UI_ContinueClick, 340, Sizes.LargeButton)
                    .With(new ButtonInputControl { _clickAction = InputManager.InputActions.GUI.PlayButton })).At(Anchor.Bottom));
        var node = Parts.Window("Pause", frame, new GamePauseController { _loadScene = town }, view);
        window = node.Get<WindowView>()!;
        return node;
    }

    /// <summary>
    /// Makes a titled section with a grid of seven columns and returns it with its list parts,
    /// which the window's view needs one by one.
    /// </summary>
    private static GainsList Gains(string title, Template<ListItemController> entry, int rows)
    {
        // Each row counts its cell and one gap, with 16 to spare: two rows come to 2 * (112 + gap)
        // + 16.
        var height = rows * (Side + Sizes.Gap) + 16;
        var grid = Kit.Grid(920, height, 7, new Vector2(Side));
        var list = new ListController();
        var view = new ListView { _listItem = entry, _itemsParent = grid.Items };
        var section = Kit.Column(4, Align.Center,
            Kit.Section(title, 900),
            Parts.Part("List", [list, view], grid.At(Anchor.Center)).Sized(920, height));
        return new GainsList(section.Named(title), list, view);
    }

    private sealed record GainsList(Node Section, ListController List, ListView View);
}
