/*
 * Forwards a click on cleanse to the controller's command and decides nothing itself.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class CleanseCorruptionView : BaseView
{
    [Controller(localTransform: true)] internal CleanseCorruptionController _controller = null!;

    public void UI_CleanseClick() => _controller.CleanseCommand();
}
