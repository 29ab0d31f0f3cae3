using System.Numerics;

namespace Quendal.Engine;

/// <summary>A value between two ends, set by dragging or pressing along its node.</summary>
public class Slider : Selectable, ITakesDrag
{
    /// <summary>In units: both ends lie so far inside the node, where a press still meets it.</summary>
    private const float End = 1;

    private float _value, _min, _max = 1;

    /// <summary>Raised also when code sets another value: settings screens rely on the echo.</summary>
    public Action<float>? Changed { get; set; }

    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            Value = _value;
            Show();
        }
    }

    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Value = _value;
            Show();
        }
    }

    /// <summary>Kept between the two ends.</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = MathF.Max(_min, MathF.Min(float.IsNaN(value) ? _min : value, _max));
            if (value == _value)
                return;
            _value = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shows the value by its share that is filled.</summary>
    public Image? Bar
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Stands on the value; a child of the slider's node.</summary>
    public Node? Handle
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>The pixel that stands for the value: a press there changes nothing.</summary>
    public Vector2 ValuePoint
    {
        get
        {
            var corners = Node.Corners;
            var end = End / Node.Rect.Width;
            return corners.Center with { X = float.Lerp(corners.LowerLeft.X, corners.LowerRight.X, float.Lerp(end, 1 - end, Share)) };
        }
    }

    private float Share => _max > _min ? (_value - _min) / (_max - _min) : 0;

    void ITakesDrag.WhenDragReady() => FollowPointer();

    void ITakesDrag.WhenDragBegan() { }

    void ITakesDrag.WhenDragged() => FollowPointer();

    void ITakesDrag.WhenDragEnded() { }

    private void FollowPointer()
    {
        if (!Interactable)
            return;
        var track = Node.Rect.Shrink(End);
        if (track.Width > 0)
            Value = _min + (_max - _min) * Math.Clamp((Pointer.In(Node).X - track.Left) / track.Width, 0, 1);
    }

    private void Show()
    {
        if (Bar is { } bar)
            bar.Fill = Share;
        if (Handle is not { } handle)
            return;
        handle.AnchorMin = new Vector2(Share, handle.AnchorMin.Y);
        handle.AnchorMax = new Vector2(Share, handle.AnchorMax.Y);
    }
}
