using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroUnlockView : BaseView
{
    [Controller(localTransform: true)] internal HeroUnlockController _controller = null!;

    public void UI_UnlockClick() => _controller.OnUnlockCommand();
}
