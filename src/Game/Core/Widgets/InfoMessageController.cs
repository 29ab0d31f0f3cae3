namespace Quendal.Core;

/// <summary>A short message that goes away by itself.</summary>
internal sealed class InfoMessageController : BaseController
{
    internal required InfoMessageView _view;

    public ObservableProperty<string> Message { get; } = new();

    /// <summary>What the message speaks of, for one that stands there; null for one in the middle of the screen.</summary>
    public SceneObject? About { get; private set; }

    /// <summary>A null message hides the one that is shown.</summary>
    public void ShowMessage(string? message, SceneObject? about = null)
    {
        if (message is null)
        {
            _view.Hide();
            return;
        }

        About = about;
        Message.Value = message;
        _view.Show();
    }
}
