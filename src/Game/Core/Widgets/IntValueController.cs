namespace Quendal.Core;

/// <summary>A whole number on the screen.</summary>
internal class IntValueController : BaseController
{
    public ObservableProperty<int> Value { get; } = new();

    /// <summary>Set before <see cref="Value"/>, it makes that one change roll instead of jump.</summary>
    public bool UseTransition { get; set; }
}
