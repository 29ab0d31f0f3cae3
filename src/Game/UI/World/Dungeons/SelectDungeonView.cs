/*
 * Pages through the dungeons and confirms the one on show when the window hides. The arrows only
 * move the scroller; it reports its page through UI_SetDungeon, SelectedIndex changes, and
 * UpdateSelected renews the buttons, the scroller and the large card.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class SelectDungeonView : BaseView
{
    internal required ListController _dungeonsListController;
    internal required PageScroller _dungeonsScrollSnap;

    /// <summary>The large card of the dungeon on show.</summary>
    internal DungeonThumbnailController? _dungeonThumbnailController;

    /// <summary>Grey at the ends of the row.</summary>
    internal required Button _previousButton, _nextButton;

    /// <summary>Grey while the dungeon on show is locked.</summary>
    internal required Button _selectButton;

    [Controller] internal SelectDungeonController _controller = null!;

    /// <summary>Bound to the scroller: the page that rests in the middle is the choice.</summary>
    public void UI_SetDungeon(int index) => _controller.SetDungeonCommand(index);

    public void UI_PreviousButtonClick() => _dungeonsScrollSnap.GoTo(_controller.SelectedIndex.Value - 1);

    public void UI_NextButtonClick() => _dungeonsScrollSnap.GoTo(_controller.SelectedIndex.Value + 1);

    public override void Hide()
    {
        base.Hide();
        // Hiding is what confirms the choice. The controller passes over a locked dungeon and the
        // one that is already current, so nothing is selected or saved then.
        _controller.ConfirmCommand();
    }

    protected override void Initialize()
    {
        _dungeonsListController.ListItemInitializeCommand = item =>
            ControllerLocator.Get<DungeonThumbnailController>(item)?.SetData(_controller.Dungeons.Value[item.Index]);
        Bind(_controller.Dungeons, dungeons => _dungeonsListController.Items.Value = dungeons);
        Bind(_controller.SelectedIndex, UpdateSelected);
    }

    protected override void Showed()
    {
        Preinitialize();
        _controller.RefreshCommand();
        base.Showed();
    }

    private void UpdateSelected(int index)
    {
        // With five dungeons, index 0 greys the previous button and index 4 the next one.
        _previousButton.Interactable = index > 0;
        _nextButton.Interactable = index < _controller.Dungeons.Value.Count - 1;
        _selectButton.Interactable = _controller.Choice is not null;
        // The index is -1 when the controller does not find its dungeon in the list; the scroller
        // and the card then stay as they are.
        if (_controller.Dungeons.Value.ElementAtOrDefault(index) is not { } dungeon)
            return;
        // Needed when the index comes from a refresh or a change of difficulty and not from the
        // scroller itself.
        _dungeonsScrollSnap.GoTo(index);
        _dungeonThumbnailController?.SetData(dungeon);
    }
}
