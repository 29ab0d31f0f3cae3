namespace Quendal.Engine;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>
/// Whether the keys that jump from control to control find it. Up and down lead to one that comes last only where no other lies that way. To one in the
/// background other controls lead only where none is in their row or column. One beside the page, as its tab, counts up and down as much farther away than one
/// on it.
/// </summary>
public enum Navigation { Automatic, None, Last, Background, BesidePage }

/// <summary>A control that one can point at, press and select.</summary>
public abstract class Selectable : Component, ITakesPress, ITakesHover
{
    private bool _isPressed;

    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
        }
    } = true;

    public Navigation Navigation { get; set; }

    public ControlState State { get; private set; }

    /// <summary>What shows the state; the first graphic of its node unless another one is set.</summary>
    public Graphic? Graphic
    {
        get => field ??= Object?.Get<Graphic>();
        set;
    }

    public Node Node => (Node)Object;

    void ITakesPress.WhenPressed()
    {
        _isPressed = true;
        Refresh();
    }

    void ITakesPress.WhenReleased()
    {
        _isPressed = false;
        Refresh();
    }

    void ITakesHover.WhenPointerCame() => Refresh();

    void ITakesHover.WhenPointerWent() => Refresh();

    /// <summary>Called when the control's look has to change, and once at each activation.</summary>
    protected virtual void StateChanged(ControlState state) { }

    /// <summary>Does nothing while the control is off the screen: it is refreshed when it is activated.</summary>
    internal void Refresh(bool always = false)
    {
        if (!Live || Object.Dying)
            return;
        var state = !Interactable ? ControlState.Disabled
            : _isPressed ? ControlState.Pressed
            : CanvasInput.Selected == Object ? ControlState.Selected
            : CanvasInput.IsHovered(Node) ? ControlState.Highlighted
            : ControlState.Normal;
        if (state == State && !always)
            return;
        State = state;
        Restated();
        try
        {
            StateChanged(state);
        }
        catch (Exception failure)
        {
            Report(nameof(StateChanged), failure);
        }
    }

    /// <summary>The engine's own controls react here, before the game's.</summary>
    internal virtual void Restated() { }

    internal override void Joined()
    {
        CanvasInput.Join(this);
        _isPressed = false;
        Refresh(always: true);
    }

    internal override void Left()
    {
        CanvasInput.Leave(this);
        _isPressed = false;
    }
}
