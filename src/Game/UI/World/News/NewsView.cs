/*
 * Shows the list of news, or one note that says why it is empty. Each showing asks the controller
 * to refresh; the answers arrive through the bound messages, loading and failure values, and each
 * change chooses the note anew.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class NewsView : BaseView
{
    internal required ListController _newsListController;

    /// <summary>While the list is empty one of these four says why.</summary>
    internal required SceneObject _unavailable, _loading, _failed, _nothingNew;

    [Controller] internal NewsController _controller = null!;

    protected override void Initialize()
    {
        _newsListController.ListItemInitializeCommand = Fill;
        Bind(_controller.Messages, messages =>
        {
            _newsListController.Items.SetValueLaudly(messages);
            ExplainEmptyList();
        });
        Bind(_controller.Loading, _ => ExplainEmptyList());
        Bind(_controller.Failed, _ => ExplainEmptyList());
    }

    protected override void Showing() => _controller.RefreshCommand();

    private void Fill(ListItemController item)
    {
        var row = item.Object.Get<NewsMessageController>()!;
        row.Preinitialize();
        row.SetData(_controller.Messages.Value[item.Index]);
    }

    private void ExplainEmptyList()
    {
        // The first match wins, so order matters: with no messages, a server, and both Loading and
        // Failed true, the loading note is chosen.
        var reason = _controller switch
        {
            { Messages.Value.Count: > 0 } => null,
            { HasServer: false } => _unavailable,
            { Loading.Value: true } => _loading,
            { Failed.Value: true } => _failed,
            _ => _nothingNew,
        };
        // With messages in the list the reason is null, which matches no note and switches all
        // four off.
        foreach (var note in (SceneObject[])[_unavailable, _loading, _failed, _nothingNew])
            note.Active = note == reason;
    }
}
