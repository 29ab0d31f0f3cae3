namespace Quendal.Core;

/// <summary>A short message that goes away by itself.</summary>
internal sealed class InfoMessageController : BaseController
{
    internal required InfoMessageView _view;

    public ObservableProperty<string> Message { get; } = new();

    /// <summary>A null message hides the one that is shown.</summary>
    public void ShowMessage(string? message)
    {
        if (message is null)
        {
            _view.Hide();
            return;
        }

        Message.Value = message;
        _view.Show();
    }
}
