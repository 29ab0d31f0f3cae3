namespace Quendal.Content;

/// <summary>A button of the kit with the parts that screens bind to.</summary>
internal sealed class ButtonNode : Node
{
    public required KeyButton Control { get; init; }

    /// <summary>The text on it; empty on buttons with a picture only.</summary>
    public required Label Label { get; init; }

    /// <summary>What lies on its face, in a row; more may be added.</summary>
    public required Node Content { get; init; }

    public bool Interactable
    {
        get => Control.Interactable;
        set => Control.Interactable = value;
    }
}
