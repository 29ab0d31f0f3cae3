/*
 * Takes a star rating or another answer and has it carried out when the window hides. The answer
 * buttons only store their choice in the controller and close the window; Hide then lets
 * HandleClosed run it, or "later" if there is none. The stars and the rate button follow the
 * controller's properties.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class RateUsView : BaseView
{
    public const int MostStars = 5;

    /// <summary>What lights each star or puts it out, the first one first.</summary>
    internal List<Action<bool>> _stars = [];

    internal required Button _rateButton;

    [Controller] internal RateUsController _controller = null!;

    public void UI_SelectedStars(int count)
    {
        // Clicks count only while the window is shown; a count of 0 becomes 1, and 7 becomes 5.
        if (IsShowed)
            _controller.SelectedStars(Math.Clamp(count, 1, MostStars));
    }

    public void UI_RateUsClicked() => _controller.RateCommand();

    public void UI_RemindMeLaterClicked() => _controller.RemindMeLaterCommand();

    public void UI_RejectClicked() => _controller.RejectCommand();

    public void UI_OnClose(bool subscribe)
    {
        CloseWindow();
        _controller.OnClosedWithSubscribeResult?.Invoke(subscribe);
    }

    public override void Hide()
    {
        base.Hide();
        _controller.HandleClosed();
    }

    protected override void Initialize()
    {
        Bind(_controller.StarsCount, UpdateStarsCount);
        Bind(_controller.RateButtonInteractible, interactable => _rateButton.Interactable = interactable);
    }

    private void UpdateStarsCount(int count)
    {
        // With a count of 3, indexes 0 to 2 light up and the rest go out.
        foreach (var (index, light) in _stars.Index())
            light(index < count);
    }
}
