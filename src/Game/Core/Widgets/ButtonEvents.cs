/*
 * Turns the press, release and click calls of two control interfaces into delegates that other
 * code sets; an unset one is skipped.
 */
namespace Quendal.Core;

/// <summary>Reports presses and clicks on any control.</summary>
internal sealed class ButtonEvents : Component, ITakesPress, ITakesClick
{
    public Action? OnPressed { get; set; }

    public Action? OnReleased { get; set; }

    public Action? OnClicked { get; set; }

    void ITakesPress.WhenPressed() => OnPressed?.Invoke();

    void ITakesPress.WhenReleased() => OnReleased?.Invoke();

    void ITakesClick.WhenClicked() => OnClicked?.Invoke();
}
