/*
 * Shows the place, power-ups and curses of a paused run and passes clicks on to its controller.
 * Each time it is shown, it has the controller refresh; the bindings made in Initialize then carry
 * the new values into the lists and the line of text. An entry fetches its own data from the
 * controller by its index, so the lists shown must keep the controller's order.
 */
using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

internal sealed class GamePauseView : BaseView
{
    /// <summary>Their entries carry a <see cref="PowerUpController"/> and a <see cref="CurseController"/>.</summary>
    internal required ListController _powerupsListController, _cursesListController;

    internal required ListView _powerupsListView, _cursesListView;

    /// <summary>Each list with its heading; hidden while the list is empty.</summary>
    internal required SceneObject _powerupsParent, _cursesParent;

    /// <summary>Seen while both lists are empty.</summary>
    internal SceneObject? _nothing;

    /// <summary>With the parameters "dungeon", "difficulty" and "room".</summary>
    internal required LocalizeText _place;

    [Controller(localTransform: true)] internal GamePauseController _controller = null!;

    public void UI_ExitClick() => _controller.ExitCommand?.Invoke();

    public void UI_SettingsClick() => _controller.SettingsCommand?.Invoke();

    public void UI_ContinueClick() => _controller.ContinueCommand?.Invoke();

    public void UI_HelpClick() => _controller.HelpCommand?.Invoke();

    public void UI_AdsStackClick() => _controller.AdsStackCommand();

    protected override void Initialize()
    {
        _powerupsListController.ListItemInitializeCommand = item =>
            ControllerLocator.Get<PowerUpController>(item)?.SetData(_controller.Powerups.Value[item.Index]);
        _cursesListController.ListItemInitializeCommand = item => ControllerLocator.Get<CurseController>(item)?.SetCurse(_controller.Curses.Value[item.Index]);
        // The command is read at the moment of the click, not here, so it does not matter if the
        // controller sets it later.
        _powerupsListController.OnItemSelectedCommand = index => Click(_powerupsListView, index, _controller.ClickToPowerupCommand);
        _cursesListController.OnItemSelectedCommand = index => Click(_cursesListView, index, _controller.ClickToCurseCommand);
        Bind(_controller.Powerups, powerUps => Fill(_powerupsListController, _powerupsParent, powerUps));
        Bind(_controller.Curses, curses => Fill(_cursesListController, _cursesParent, curses));
        Bind(_controller.Place, ShowPlace);
    }

    protected override void Showed()
    {
        _controller.RefreshCommand?.Invoke();
        base.Showed();
    }

    private void Fill(ListController list, SceneObject parent, IList items)
    {
        parent.Active = items.Count > 0;
        // Counts both lists, whichever has just changed: no power-ups and one curse make 1, and
        // the hint stays hidden.
        _nothing?.Active = _controller.Powerups.Value.Count + _controller.Curses.Value.Count == 0;
        list.Items.Value = items;
    }

    private static void Click(ListView list, int index, Action<int, SceneObject>? command)
    {
        // Without a controller for the entry there is nothing for the details to fly out of, and
        // the click is dropped.
        if (list.GetItemController(index) is { } entry)
            command?.Invoke(index, entry.Object);
    }

    private void ShowPlace(RunPlace place)
    {
        // The night must be asked for first: it has no difficulty either and would otherwise be
        // told as an event.
        _place.LocID = place.IsNight ? "ui/pause_night" : place.Difficulty is null ? "ui/pause_event" : "ui/pause_room";
        _place.SetParam("dungeon", place.Dungeon, translation: true);
        // The key is the value's name in small letters: one named Hard would give
        // "difficulty/hard_title". Without a difficulty the parameter is not set.
        if (place.Difficulty is { } difficulty)
            _place.SetParam("difficulty", $"difficulty/{difficulty.ToString().ToLowerInvariant()}_title", translation: true);
        // counted as on the track of rooms
        var number = $"{TextFormat.Number(place.Behind)}/{TextFormat.Number(place.Last)}";
        // No room behind him reads as the entrance, but a night before its first wave keeps its
        // number, such as 0/10.
        _place.SetParam("room", place is { Behind: 0, IsNight: false } ? "ui/entrance" : number, translation: true);
    }
}
