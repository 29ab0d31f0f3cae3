/*
 * Redraws an optional label and an optional fill image whenever the controller's remaining or
 * maximum time changes.
 */
namespace Quendal.Core;

internal sealed class TimerView : BaseView
{
    internal Label? _text;
    internal Image? _fillImage;

    [Controller(localTransform: true)] internal TimerController _controller = null!;

    public void UpdateAll()
    {
        var remaining = _controller.RemainingTime.Value;
        // With 5 of 20 seconds left the fill is 0.25; a maximum not above zero gives 0 instead of
        // dividing.
        _fillImage?.Fill = _controller.MaxTime.Value > 0 ? remaining / _controller.MaxTime.Value : 0;
        _text?.Text = _controller.RoundToInt.Value ? TextFormat.Number((int)MathF.Round(remaining)) : remaining.ToString("F2", TextFormat.Culture);
    }

    protected override void Initialize()
    {
        Bind(_controller.RemainingTime, _ => UpdateAll());
        Bind(_controller.MaxTime, _ => UpdateAll());
    }
}
