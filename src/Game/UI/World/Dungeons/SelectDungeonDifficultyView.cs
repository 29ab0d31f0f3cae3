/*
 * Shows the difficulties as a list, with an optional detail card and select button. A tap goes to
 * the controller, whose SelectedDifficulty then comes back to mark the list item and fill the
 * card. Each showing starts again from the current difficulty.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class SelectDungeonDifficultyView : BaseView
{
    internal required ListController _difficultiesListController;
    internal Button? _selectButton;

    /// <summary>The large card of the difficulty being looked at.</summary>
    internal DungeonDifficultyController? _difficultyDetail;

    [Controller] internal SelectDungeonDifficultyController _controller = null!;

    public void UI_SetDifficulty(int difficulty) => _controller.SetDifficultyCommand(difficulty);

    public void UI_Select() => _controller.SelectCommand();

    protected override void Initialize()
    {
        _difficultiesListController.Preinitialize();
        _difficultiesListController.SelectedIndex.Value = -1;
        _difficultiesListController.HandleSelectItemCommand = UI_SetDifficulty;
        // Set before the items are bound below, so that it is in place when they arrive. An item's
        // index picks its row.
        _difficultiesListController.ListItemInitializeCommand = item =>
            ControllerLocator.Get<DungeonDifficultyController>(item)?.SetData(_controller.Difficulties.Value[item.Index]);
        Bind(_controller.Difficulties, difficulties => _difficultiesListController.Items.Value = difficulties);
        Bind(_controller.SelectedDifficulty, ShowDetail);
        Bind(_controller.CanSelect, canSelect => _selectButton?.Interactable = canSelect);
        Listen(_controller.SelectedDifficulty, _difficultiesListController.SelectedIndex.SetValueLaudly);
    }

    protected override void Showed()
    {
        Preinitialize();
        _controller.RefreshCommand();
        base.Showed();
        // The refresh may set the number that SelectedDifficulty already has, so the list is given
        // it directly and does not depend on a change.
        _difficultiesListController.SelectedIndex.SetValueLaudly(_controller.SelectedDifficulty.Value);
    }

    /// <summary>
    /// A number outside the list gives null, which SetData ignores: the card keeps its former row.
    /// </summary>
    private void ShowDetail(int difficulty) => _difficultyDetail?.SetData(_controller.Difficulties.Value.ElementAtOrDefault(difficulty));
}
