/*
 * Mirrors the controller's title, content template and visibility onto the scene, where visibility
 * switches the view's whole object on or off.
 */
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Each showing builds the content anew, so its offers read the shop afresh.</summary>
internal sealed class ShopSectionView : BaseView
{
    internal LocalizeText? _title;
    internal required SceneObject _contentParent;

    [Controller(localTransform: true)] internal ShopSectionController _controller = null!;

    private SceneObject? _content;

    protected override void Initialize()
    {
        Bind(_controller.Title, key => _title?.LocID = key);
        Bind(_controller.Content, UpdateContent);
        Listen(_controller.IsVisible, visible => Object.Active = visible);
    }

    private void UpdateContent(Template? content)
    {
        _content?.Destroy();
        // While the object is inactive nothing is built and the field becomes null, so the next
        // call has no old content to destroy.
        _content = Object.ActiveInScene ? content?.Create(_contentParent) : null;
    }
}
