/*
 * Hands the window manager its default window, which may be null.
 */
namespace Quendal.Core;

internal sealed class SetDefaultWindow : WindowStep
{
    internal WindowView? _defaultWindow;

    protected override void Prepare(WindowManager windows) => windows.DefaultWindow = _defaultWindow;
}
