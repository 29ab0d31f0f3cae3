/*
 * Ties one list entry's controller to its element: Selected switches the highlight images,
 * IsVisible the whole object, and a click runs the controller's command.
 */
namespace Quendal.Core;

internal sealed class ListItemView : BaseView
{
    internal List<Image> _selectedImages = [];

    /// <summary>The filter of the list switches the whole entry on and off.</summary>
    internal bool _handleVisible = true;

    [Controller(localTransform: true)] internal ListItemController _controller = null!;

    /// <summary>
    /// Marks nothing itself: the highlight changes only when Selected does, which the list sets
    /// from its selected index.
    /// </summary>
    public void UI_Click() => _controller.OnSelectedCommand?.Invoke();

    protected override void Initialize()
    {
        Bind(_controller.Selected, selected => _selectedImages.ForEach(image => image.Enabled = selected));
        Listen(_controller.IsVisible, UpdateIsVisible);
    }

    protected override void Showed()
    {
        base.Showed();
        UpdateIsVisible(_controller.IsVisible.Value);
    }

    private void UpdateIsVisible(bool visible)
    {
        if (_handleVisible)
            Object.Active = visible;
    }
}
