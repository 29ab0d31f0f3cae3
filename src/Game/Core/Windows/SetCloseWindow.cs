/*
 * Copies its window, or null for none, into the manager's CloseWindow.
 */
namespace Quendal.Core;

internal sealed class SetCloseWindow : WindowStep
{
    internal WindowView? _closeWindow;

    protected override void Prepare(WindowManager windows) => windows.CloseWindow = _closeWindow;
}
