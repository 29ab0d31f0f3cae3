using Quendal.Core;

namespace Quendal.UI;

/// <summary>Switches its own object, so that a row of buttons closes up.</summary>
internal sealed class AdsStackIconView : BaseView
{
    [Controller(localTransform: true)] internal AdsStackIconController _controller = null!;

    protected override void Initialize()
    {
        Listen(_controller.ShowState, shown => Object.Active = shown);
        Object.Active = _controller.ShowState.Value;
    }
}
