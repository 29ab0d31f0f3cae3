using System.Text;

namespace Quendal.Engine;

/// <summary>
/// A line to type into. It is the selected control while the player types; Enter submits and deselects it, Escape and a pad's B only deselect it.
/// </summary>
public class TextField : Selectable, IMoving
{
    private const float Blink = 0.5f, RepeatAfter = 0.45f, RepeatEach = 0.04f;

    private static readonly DeviceControl Escape = Devices.Of(Key.Escape), PadBack = Devices.Find("<Gamepad>/buttonEast")!;

    private float _time, _erasing;

    /// <summary>Raised at every change, by typing or by code.</summary>
    public Action<string>? Changed { get; set; }

    public Action<string>? Submitted { get; set; }

    public required Label Label { get; init; }

    /// <summary>Shown while there is no text.</summary>
    public Label? Hint { get; init; }

    /// <summary>Blinks while one types; the layout puts it behind the text when both stand in a row.</summary>
    public Graphic? Caret { get; init; }

    /// <summary>The most characters it takes.</summary>
    public int Limit { get; init; } = 100;

    public string Text
    {
        get;
        set
        {
            value = value.Length > Limit ? value[..Limit] : value;
            if (field == value)
                return;
            field = value;
            Show();
            Changed?.Invoke(value);
        }
    } = "";

    public bool IsTyping => State == ControlState.Selected;

    /// <summary>Whether nobody else hears this control while somebody writes. The rest of a pad goes on steering, since it cannot write.</summary>
    internal static bool Takes(DeviceControl control) => control.Device == InputDevice.Keyboard || control == PadBack;

    /// <summary>What was typed in this frame.</summary>
    internal void TakeKeys()
    {
        var text = new StringBuilder(Text);
        foreach (var letter in Devices.Typed)
            if (!char.IsControl(letter))
                text.Append(letter);
        if (Erases() && text.Length > 0)
            text.Length -= text.Length > 1 && char.IsLowSurrogate(text[^1]) ? 2 : 1;
        if (text.Length != Text.Length || Devices.Typed != "")
            Text = text.ToString();
        var submits = Devices.Of(Key.Enter).WentDown;
        if (submits || Escape.WentDown || PadBack.WentDown)
            CanvasInput.Selected = null;
        if (submits)
            Submitted?.Invoke(Text);
    }

    /// <summary>Whether Backspace erases a character in this frame: at the press, and repeatedly while it is held.</summary>
    private bool Erases()
    {
        if (Devices.Of(Key.Backspace).WentDown)
        {
            _erasing = -RepeatAfter;
            return true;
        }
        if (!Devices.Of(Key.Backspace).IsPressed)
            return false;
        _erasing += Clock.RealDelta;
        if (_erasing < 0)
            return false;
        _erasing -= RepeatEach;
        return true;
    }

    bool IMoving.Move(float seconds)
    {
        _time += seconds;
        Show();
        return IsTyping;
    }

    internal override void Restated()
    {
        _time = 0;
        Show();
        if (IsTyping)
            CanvasMotion.Start(this);
    }

    internal override void Left()
    {
        base.Left();
        if (CanvasInput.Selected == Object)
            CanvasInput.Selected = null;
    }

    private void Show()
    {
        Label.Text = Label.Literal(Text).Replace(' ', '\u00a0'); // it stays one line
        if (Hint is { } hint)
            hint.Enabled = Text == "" && !IsTyping;
        if (Caret is { } caret)
            caret.Enabled = IsTyping && _time % (2 * Blink) < Blink;
    }
}
