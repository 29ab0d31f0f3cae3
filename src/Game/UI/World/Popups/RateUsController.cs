using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Asks for stars. Closing the window without an answer means "later".</summary>
internal sealed class RateUsController : BaseController
{
    [Inject] internal RateAppService _rateAppService = null!;

    private Action? _answer;

    /// <summary>Runs after each answer.</summary>
    public Action? ClosedCommand { get; set; }

    /// <summary>For a form of the window that is closed with a yes or a no to reminders.</summary>
    public Action<bool>? OnClosedWithSubscribeResult { get; set; }

    public ObservableProperty<int> StarsCount { get; } = new();

    /// <summary>Whether the rate button is interactable.</summary>
    public ObservableProperty<bool> RateButtonInteractible { get; } = new();

    public Action RateCommand => RateUs;

    public Action RemindMeLaterCommand => RemindMeLater;

    public Action RejectCommand => Reject;

    public void SelectedStars(int count) => (StarsCount.Value, RateButtonInteractible.Value) = (count, count > 0);

    /// <summary>Called by the view when it hides.</summary>
    public void HandleClosed()
    {
        var answer = _answer ?? _rateAppService.RemindMeLater;
        _answer = null;
        answer();
        ClosedCommand?.Invoke();
    }

    private void RateUs() => Answer(() => _rateAppService.Rate(StarsCount.Value));

    private void RemindMeLater() => Answer(_rateAppService.RemindMeLater);

    private void Reject() => Answer(_rateAppService.Reject);

    private void Answer(Action answer)
    {
        _answer = answer;
        CloseWindow();
    }
}
