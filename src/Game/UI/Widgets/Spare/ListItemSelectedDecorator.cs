using Quendal.Core;

namespace Quendal.UI;

/// <summary>Colours an entry of a list by whether it is the selected one.</summary>
internal sealed class ListItemSelectedDecorator : BaseView
{
    internal required ButtonColorScheme _unselectedColorScheme, _selectedColorScheme;
    internal Image? _image;
    internal List<Label?> _texts = [];

    [Controller(localTransform: true)] internal ListItemController _controller = null!;

    protected override void Initialize() => Listen(_controller.Selected, Apply);

    protected override void Showing() => Apply(_controller.Selected.Value);

    private void Apply(bool selected) => (selected ? _selectedColorScheme : _unselectedColorScheme).ApplyTo(_image, _texts);
}
