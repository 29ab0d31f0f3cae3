using Quendal.Core;

namespace Quendal.UI;

/// <summary>For a button that answers with a toast.</summary>
internal sealed class InfoMessage : Component
{
    /// <summary>The key of the text.</summary>
    public required string Message { get; init; }

    /// <summary>What is replaced in the translated text, and by what.</summary>
    public Dictionary<string, string> Properties { get; init; } = [];

    public void ShowMessage() => Workflow.Instance.ControllerLocator.Get<InfoMessageController>()?.ShowMessage(Localization.Get(Message, Properties));
}
