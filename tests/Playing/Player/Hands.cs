using Quendal.Characters;
using Quendal.Core;

namespace Playing;

/// <summary>A player's hands on keys and mouse. A click or a tap takes them a few frames, and then they rest.</summary>
internal sealed class Hands
{
    private const float Rest = 0.35f;

    /// <summary>Pixels that a creature moves on between two looks at it.</summary>
    private const float Tremble = 30;

    private static readonly DeviceControl MouseButton = Devices.Find("<Mouse>/leftButton")!, OtherButton = Devices.Find("<Mouse>/rightButton")!;

    private DeviceControl? _pressed;
    private int _frames;
    private double _free, _ledSince;
    private Vector3 _ledFrom;

    /// <summary>The only device that the hands use; with none named they walk by keys and press buttons by mouse.</summary>
    public InputDevice Only { get; set; }

    public bool AreBusy => _pressed is not null || Clock.RealTime < _free;

    public bool AreCharging => Devices.Of(Key.Space).IsPressed || OtherButton.IsPressed;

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

    /// <summary>Presses the button with this text, if there is one that can be pressed; of several the one that the cursor is on.</summary>
    public bool Press(string text) =>
        Press(ButtonsFor(text).Where(button => button.Interactable).MaxBy(button => Only == InputDevice.Keyboard && button == CanvasInput.Hovered));

    /// <summary>By keys this may only move the cursor a step nearer: ask again.</summary>
    public bool Press(Button? button)
    {
        if (button is null)
            return false;
        if (Only == InputDevice.Keyboard)
        {
            // arrows pass a card's own button by, and lead to the card
            if (button.Navigation == Navigation.None && button.Object.Parent?.GetAbove<Button>() is { } card)
                button = card;
            if (!KeyGuard.IsUp)
                Tap(CanvasInput.Hovered == button ? Key.Enter : ArrowTo(button));
            else
                LetGo();
            return true;
        }

        Devices.MousePosition = button.Node.Corners.Center;
        Begin(MouseButton);
        return true;
    }

    /// <summary>By the back key, or by the cross or the button for whoever has only the mouse.</summary>
    public void CloseWindow()
    {
        if (Only != InputDevice.Mouse)
            Tap(Key.Escape);
        else if (!Press("Close") && !Press("ui/back"))
            Press("ui/press_to_continue");
    }

    public void Tap(Key key) => Begin(Devices.Of(key));

    /// <summary>One of eight ways, or none.</summary>
    public void Walk(Vector2 way)
    {
        const float slant = 0.38f;
        if (Only == InputDevice.Mouse)
        {
            Lead(way);
            return;
        }

        Hold(Key.W, way.Y > slant);
        Hold(Key.S, way.Y < -slant);
        Hold(Key.D, way.X > slant);
        Hold(Key.A, way.X < -slant);
    }

    public void Charge(bool held)
    {
        Hold(Key.Space, held && Only != InputDevice.Mouse);
        OtherButton.IsPressed = held && Only == InputDevice.Mouse;
    }

    /// <summary>A shot that is charged by mouse flies to where it points. By keys the hero finds his aim himself.</summary>
    /// <returns>Whether it has pointed there before.</returns>
    public bool Aim(Vector2 place)
    {
        if (Only != InputDevice.Mouse)
            return true;
        var before = Devices.MousePosition;
        Point(new Vector3(place.X, 0, place.Y));
        return Vector2.Distance(before, Devices.MousePosition) < Tremble;
    }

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

    /// <summary>
    /// The arrow key towards the button: mostly along the longer axis, and by chance along the other, since any fixed order might go round in a circle.
    /// </summary>
    private static Key ArrowTo(Button button)
    {
        var way = button.Node.Corners.Center - World.First<VirtualCursor>()!.Position;
        var isSideways = MathF.Abs(way.X) > MathF.Abs(way.Y) != (Dice.Looks.Int(0, 4) == 0);
        return isSideways ? way.X > 0 ? Key.RightArrow : Key.LeftArrow : way.Y > 0 ? Key.UpArrow : Key.DownArrow;
    }

    /// <summary>Holds the button a step ahead of the hero, who stops by himself when it is let go.</summary>
    /// <summary>A press that came as a window closed leads nobody: whoever sees that presses anew.</summary>
    private void Lead(Vector2 way)
    {
        const float step = 0.9f, patience = 1, near = 0.3f;
        MouseButton.IsPressed = way != default;
        if (way == default || World.First<PlayerCharacter>() is not { } hero)
            return;
        if (Vector3.Distance(hero.Object.Position, _ledFrom) > near)
            (_ledFrom, _ledSince) = (hero.Object.Position, Clock.RealTime);
        if (Clock.RealTime - _ledSince > patience)
            (_ledSince, MouseButton.IsPressed) = (Clock.RealTime, false);
        Point(hero.Object.Position + new Vector3(way.X, 0, way.Y) * step);
    }

    private static void Point(Vector3 place)
    {
        var seen = Camera.Main!.ToView(place);
        Devices.MousePosition = new Vector2(seen.X, seen.Y) * Screen.Size;
    }

    private static void Hold(Key key, bool held) => Devices.Of(key).IsPressed = held;

    private void Begin(DeviceControl control)
    {
        LetGo();
        (_pressed, _frames) = (control, 3);
    }
}
