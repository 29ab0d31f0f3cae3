/*
 * Draws the sweeping pin and the part that counts as a hit from the controller's values, and hands
 * each press back to it. Showing the view starts a sweep from a random place, hiding it stops the
 * sweep.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class UserInteractionView : BaseView
{
    internal required Slider _slider;

    /// <summary>Stretched over the part of the slider in which a press hits.</summary>
    internal required Node _field;

    [Controller(localTransform: true)] internal UserInteractionController _controller = null!;

    public void UI_InteractClick() => _controller.InteractCommand();

    protected override void Initialize()
    {
        Bind(_controller.Value, value => _slider.Value = value);
        Bind(_controller.MinValue, _ => PlaceField());
        Bind(_controller.MaxValue, _ => PlaceField());
    }

    protected override void Showing()
    {
        if (IsShowed)
            _controller.ShowCommand();
    }

    protected override void Hiden() => _controller.HideCommand();

    /// <summary>
    /// The bounds serve as horizontal anchors, so 0.35 and 0.65 make the field cover the middle 30
    /// percent at full height.
    /// </summary>
    private void PlaceField() =>
        _field.Anchor = new Anchor(new Vector2(_controller.MinValue.Value, 0), new Vector2(_controller.MaxValue.Value, 1), new Vector2(0.5f));
}
