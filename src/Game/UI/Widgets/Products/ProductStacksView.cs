/*
 * Turns the controller's list of stacks into visible entries: each new list goes to the
 * ListController, whose entries pass through Fill to get their stack and a sound.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class ProductStacksView : BaseView
{
    internal required ListController _listController;
    internal SoundSource? _audioSource;

    /// <summary>A sound of these plays as each entry appears.</summary>
    internal SoundClip[] _showStackSound = [];

    [Controller(localTransform: true)] internal ProductStacksController _controller = null!;

    protected override void Initialize()
    {
        // Assigned before the binding, so that Fill is in place when the first list reaches the
        // ListController.
        _listController.ListItemInitializeCommand = Fill;
        Bind(_controller.ProductStacks, stacks => _listController.Items.Value = stacks);
    }

    private void Fill(ListItemController item)
    {
        if (ControllerLocator.Get<ItemThumbnailController>(item) is not { } thumbnail)
            return;
        thumbnail.SetStack(_controller.ProductStacks.Value[item.Index]);
        thumbnail.ViewOnlyDetail = true;
        // An empty array means silence, and the check keeps the random pick from indexing into
        // nothing.
        if (_showStackSound.Length > 0)
            _audioSource?.PlayOnce(_showStackSound[Dice.Looks.Int(0, _showStackSound.Length)]);
    }
}
