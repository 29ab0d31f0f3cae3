/*
 * Completes on a click of the button; Complete runs Deactivate, which takes the click handler off
 * again.
 */
namespace Quendal.UI;

internal sealed class TapToButton : BaseTutorialStep
{
    internal required Button _button;

    public override void Activate()
    {
        base.Activate();
        _button.Clicked += Complete;
    }

    public override void Deactivate()
    {
        base.Deactivate();
        _button.Clicked -= Complete;
    }
}
