/*
 * Passes clicks to the controller and repaints through the binding to Selected, so the click
 * handler itself never touches image or labels.
 */
namespace Quendal.Core;

internal sealed class SelectableView : BaseView
{
    internal required Image _targetImage;
    internal List<Label> _targetText = [];
    internal required Sprite _notSelectedSprite, _selectedSprite;
    /// <summary>
    /// Both default to white, so until one is set the labels look the same in either state.
    /// </summary>
    internal Color _notSelectedTextColor = Color.White, _selectedTextColor = Color.White;

    [Controller(localTransform: true)] internal SelectableController _controller = null!;

    public void UI_Clicked() => _controller.Turn();

    protected override void Initialize() => Bind(_controller.Selected, UpdateSelected);

    private void UpdateSelected(bool state)
    {
        _targetImage.Sprite = state ? _selectedSprite : _notSelectedSprite;
        _targetText.ForEach(text => text.Color = state ? _selectedTextColor : _notSelectedTextColor);
    }
}
