namespace Quendal.Core;

/// <summary>A panel without a controller of its own, which may swallow the back action while it is shown.</summary>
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
