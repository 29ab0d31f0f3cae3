using Quendal.Core;

namespace Quendal.UI;

/// <summary>The plain form of the rewards popup: the whole list at once. A scene has either this or a <see cref="RewardsAnimatedView"/>.</summary>
internal sealed class RewardsView : BaseView
{
    [Controller(localTransform: true)] internal RewardsController _controller = null!;

    internal Label? _title;
    internal ProductStacksController? _productStacksController;

    public override void Hide()
    {
        base.Hide();
        _controller.Accept();
    }

    protected override void Showed()
    {
        base.Showed();
        _title?.Text = _controller.Title.Value;
        _productStacksController?.SetData(_controller.Rewards.Value);
    }
}
