/*
 * Passes clicks to the controller, whose state then places the handle.
 */
namespace Quendal.Core;

/// <summary>Shows a switch by the place of its handle.</summary>
internal sealed class SwitchView : BaseView
{
    internal required Node _handle, _falsePosition, _truePosition;

    [Controller(localTransform: true)] internal SwitchController _controller = null!;

    public void UI_Switch() => _controller.Switch();

    /// <summary>
    /// The marker's position is read only when the binding runs; moving a marker later does not
    /// place the handle again.
    /// </summary>
    protected override void Initialize() =>
        Bind(_controller.IsSwitched, switched => _handle.Position = (switched ? _truePosition : _falsePosition).Position);
}
