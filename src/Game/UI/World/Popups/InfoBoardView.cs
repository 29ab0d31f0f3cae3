/*
 * Writes the controller's text on the board and hides the whole board, not just the label, while
 * that text is empty.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class InfoBoardView : BaseView
{
    internal required Label _text;

    /// <summary>Hidden while the text is empty.</summary>
    internal required SceneObject _board;

    [Controller] internal InfoBoardController _controller = null!;

    protected override void Initialize() => Bind(_controller.Text, text => (_text.Text, _board.Active) = (text, text != ""));
}
