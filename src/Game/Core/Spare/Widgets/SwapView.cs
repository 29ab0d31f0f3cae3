/*
 * Passes clicks to the controller; the binding then activates one object and deactivates the
 * other, so both never show together.
 */
namespace Quendal.Core;

/// <summary>Shows a switch by one of two objects.</summary>
internal sealed class SwapView : BaseView
{
    internal required SceneObject _false, _true;

    [Controller(localTransform: true)] internal SwitchController _controller = null!;

    public void UI_Switch() => _controller.Switch();

    protected override void Initialize() => Bind(_controller.IsSwitched, switched => (_true.Active, _false.Active) = (switched, !switched));
}
