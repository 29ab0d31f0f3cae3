/*
 * Holds what one floating number shows as observable properties, along with the target it belongs
 * to and the game time at which it was shown.
 */
using Quendal.Core;

namespace Quendal.UI;

// unfinished
/// <summary>One floating number or word.</summary>
internal sealed class InjuryController : BaseController
{
    public ObservableProperty<string> Value { get; } = new();
    public ObservableProperty<Color> Color { get; } = new();
    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>Where it floats to.</summary>
    public ObservableProperty<Vector3> Offset { get; } = new();

    public SceneObject? Target { get; private set; }
    public float ShowTime { get; private set; }
    public Action? ShowAction { get; set; }

    /// <summary>
    /// Calling it again replaces the target and takes the time anew from Clock.Time.
    /// </summary>
    public void Show(SceneObject target, Vector3 offset, string text, Color color, Sprite? icon) => (Target, ShowTime) = (target, Clock.Time);
}
