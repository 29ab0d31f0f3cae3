/*
 * Shows the window that offers a respec for tokens, a free respec and dismantling, each in its own
 * section. Initialize binds the title, price, rewards and visibility from
 * ItemRespecOrDismantleController, and the UI_ methods hand clicks back to its commands, which do
 * the paying and granting.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class ItemRespecOrDismantleView : BaseView
{
    internal required LocalizeText _title;
    internal required SceneObject _respecTokenParent;
    internal required SceneObject _respecDismantleParent;
    internal required SceneObject _dismantleParent;
    internal required PaymentPriceController _tokenCostController;
    internal required ProductStacksController _respecTokenRewards;
    internal required ProductStacksController _respecDismantleRewards;
    internal required ProductStacksController _dismantleRewards;

    /// <summary>The separators before the second and the third section.</summary>
    internal SceneObject[] _separators = [];

    /// <summary>Called once all is filled in, so that the window can take the size that its sections need.</summary>
    internal Action? _filled;

    [Controller(localTransform: true)] internal ItemRespecOrDismantleController _controller = null!;

    /// <summary>Respec: for tokens or, with <paramref name="dismantle"/>, for free.</summary>
    public void UI_Respect(bool dismantle) => _controller.RespecCommand(dismantle);

    public void UI_Dismantle() => _controller.DismantleCommand();

    public void UI_Back() => _controller.BackCommand();

    protected override void Initialize()
    {
        Bind(_controller.Title, key => _title.LocID = key);
        // All three flags lead to the same method, because a separator can depend on more than one
        // section.
        Bind(_controller.ShowRespecTokenButton, _ => UpdateSections());
        Bind(_controller.ShowRespecDismantleButton, _ => UpdateSections());
        Bind(_controller.ShowDismantleButton, _ => UpdateSections());
        Bind(_controller.RespecTokenPrice, _tokenCostController.SetPayment);
        Bind(_controller.RespecTokenRewards, _respecTokenRewards.SetData);
        Bind(_controller.RespecDismantleRewards, _respecDismantleRewards.SetData);
        Bind(_controller.DismantleRewards, _dismantleRewards.SetData);
    }

    private void UpdateSections()
    {
        _respecTokenParent.Active = _controller.ShowRespecTokenButton.Value;
        _respecDismantleParent.Active = _controller.ShowRespecDismantleButton.Value;
        _dismantleParent.Active = _controller.ShowDismantleButton.Value;
        // The array may be shorter than two or empty; a separator that is not there is skipped.
        _separators.ElementAtOrDefault(0)?.Active = _respecTokenParent.Active;
        // Needs a section on both sides. The two respec flags are set alike, so an item that can
        // only be dismantled shows no separator, and one that can only be respecced shows just the
        // first.
        _separators.ElementAtOrDefault(1)?.Active = _respecDismantleParent.Active && _dismantleParent.Active;
        _filled?.Invoke();
    }
}
