namespace Quendal.Engine;

/// <summary>
/// Something to press. While it is not interactable it takes no click, but still blocks it from what lies behind; other handlers on its node do get it.
/// </summary>
public class Button : Selectable, ITakesClick, IMoving
{
    private const float PressTime = 0.06f, ReleaseTime = 0.12f;

    private float _depth, _from, _time;

    /// <summary>Setting it replaces every handler.</summary>
    public Action? Clicked { get; set; }

    /// <summary>The part that sinks when the button is pressed, with all it holds.</summary>
    public Node? Face { get; set; }

    /// <summary>How far it sinks, in canvas units.</summary>
    public float Drop { get; set; }

    /// <summary>0 up, 1 down; springs a little beyond 0 when it is let go.</summary>
    public float Depth
    {
        get => _depth;
        private set
        {
            if (Face is { } face)
                face.Offset -= new System.Numerics.Vector2(0, (value - _depth) * Drop);
            _depth = value;
        }
    }

    /// <summary>As if the player had clicked it.</summary>
    public virtual void Click()
    {
        if (Interactable)
            Clicked?.Invoke();
    }

    void ITakesClick.WhenClicked() => Click();

    bool IMoving.Move(float seconds)
    {
        _time += seconds;
        var isDown = State == ControlState.Pressed;
        var share = MathF.Min(_time / (isDown ? PressTime : ReleaseTime), 1);
        Depth = isDown ? float.Lerp(_from, 1, share) : _from * (1 - Curve.Back.At(share));
        return share < 1;
    }

    internal override void Restated()
    {
        if (State == ControlState.Pressed || _depth > 0)
        {
            (_from, _time) = (_depth, 0);
            CanvasMotion.Start(this);
        }
    }

    internal override void Left()
    {
        base.Left();
        Depth = 0;
    }
}
