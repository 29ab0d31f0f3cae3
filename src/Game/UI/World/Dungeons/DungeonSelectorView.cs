/*
 * Connects two arrow buttons to the selector controller: a click runs the matching command, and a
 * button is inactive while the flag for its side is false.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class DungeonSelectorView : BaseView
{
    internal required SceneObject _previousBtn, _nextBtn;

    [Controller] internal DungeonSelectorController _controller = null!;

    public void UI_PreviousButtonClick() => _controller.PreviousDungeonCommand();

    public void UI_NextButtonClick() => _controller.NextDungeonCommand();

    protected override void Initialize()
    {
        Bind(_controller.ShowPreviousButton, show => _previousBtn.Active = show);
        Bind(_controller.ShowNextButton, show => _nextBtn.Active = show);
    }
}
