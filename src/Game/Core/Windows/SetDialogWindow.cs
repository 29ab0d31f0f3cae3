namespace Quendal.Core;

/// <summary>The dialog works wherever it stands, also outside the canvases that are prepared as a whole.</summary>
internal sealed class SetDialogWindow : WindowStep
{
    internal Dialog? _dialog;

    protected override void Prepare(WindowManager windows)
    {
        windows.Dialog = _dialog;
        foreach (var view in new BaseView?[] { _dialog, _dialog?.Object.Get<WindowView>() })
        {
            view?.RegisterToLocator();
            view?.Preinitialize();
        }
    }
}
