namespace Quendal.Core;

/// <summary>A panel without a controller of its own, which may keep the back action to itself while it is shown.</summary>
internal sealed class SimpleView : BaseView, IFocusable
{
    internal bool _ignoreBackButton;

    public void LostFocus() { }

    protected override void Showed()
    {
        base.Showed();
        if (_ignoreBackButton)
            FocusManager.Enter(this);
    }

    protected override void Hiden() => FocusManager.Leave(this);
}
