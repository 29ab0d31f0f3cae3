namespace Quendal.Core;

/// <summary>A choice between two arrows. By keys and pad, left and right press them, as they move a slider.</summary>
internal sealed class Stepper : Component
{
    internal required Button Less { get; init; }

    internal required Button More { get; init; }

    /// <summary>Presses the arrow of that side and returns it, or the other one where the choice ends.</summary>
    public Button Step(float way)
    {
        var arrow = way < 0 ? Less : More;
        arrow.Click();
        return arrow.Interactable ? arrow : way < 0 ? More : Less;
    }
}
