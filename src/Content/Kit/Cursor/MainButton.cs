namespace Quendal.Content;

/// <summary>Marks a control that keys and pad begin on.</summary>
internal sealed class MainButton : Component
{
    public Priority Priority { get; init; } = Priority.BeforeGold;
}
