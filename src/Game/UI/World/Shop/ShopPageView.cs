using Quendal.Core;

namespace Quendal.UI;

internal sealed class ShopPageView : BaseView
{
    /// <summary>One for each of the controller's sections, in their order.</summary>
    internal required List<ShopSectionController> _sections;

    [Controller(localTransform: true)] internal ShopPageController _controller = null!;

    protected override void Initialize() => Bind(_controller.Sections, sections =>
    {
        foreach (var (section, data) in _sections.Zip(sections))
            section.SetData(data);
    });
}
