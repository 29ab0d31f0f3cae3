using Quendal.Core;

namespace Playing;

/// <summary>A player's hands on keys and mouse. A click or a tap takes them a few frames, and then they rest.</summary>
internal sealed class Hands
{
    private const float Rest = 0.35f;

    private static readonly DeviceControl MouseButton = Devices.Find("<Mouse>/leftButton")!;

    private DeviceControl? _pressed;
    private int _frames;
    private double _free;

    public bool AreBusy => _pressed is not null || Clock.RealTime < _free;

    /// <summary>Goes on with what they have begun; once a frame.</summary>
    public void Move()
    {
        if (_pressed is null)
            return;
        _pressed.IsPressed = --_frames == 1;
        if (_frames > 0)
            return;
        _pressed = null;
        _free = Clock.RealTime + Rest;
    }

    /// <summary>Presses the button with this text, if there is one that can be pressed.</summary>
    public bool Press(string text) => Press(ButtonsFor(text).FirstOrDefault(button => button.Interactable));

    public bool Press(Button? button)
    {
        if (button is null)
            return false;
        Devices.MousePosition = button.Node.Corners.Center;
        Begin(MouseButton);
        return true;
    }

    public void Tap(Key key) => Begin(Devices.Of(key));

    /// <summary>One of eight ways, or none.</summary>
    public void Walk(Vector2 way)
    {
        const float slant = 0.38f;
        Hold(Key.W, way.Y > slant);
        Hold(Key.S, way.Y < -slant);
        Hold(Key.D, way.X > slant);
        Hold(Key.A, way.X < -slant);
    }

    public void Charge(bool held) => Hold(Key.Space, held);

    public void LetGo()
    {
        Walk(default);
        Charge(false);
    }

    /// <summary>Those that nothing covers and that have the text key as their name or their words.</summary>
    public static IEnumerable<Button> ButtonsFor(string key)
    {
        var words = Localization.Get(key);
        return CanvasInput.Selectables.OfType<Button>()
            .Where(button => button.Object.Name == key || button.Object.GetBelow<Label>(inactiveToo: false).Any(label => label.Text == words))
            .Where(button => NextSelectable.IsInFront(button.Node));
    }

    private static void Hold(Key key, bool held) => Devices.Of(key).IsPressed = held;

    private void Begin(DeviceControl control)
    {
        LetGo();
        (_pressed, _frames) = (control, 3);
    }
}
