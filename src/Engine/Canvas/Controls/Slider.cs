using System.Numerics;

namespace Quendal.Engine;

/// <summary>A value between two ends, set by dragging or pressing along its node.</summary>
public class Slider : Selectable, ITakesDrag
{
    private float value, min, max = 1;

    /// <summary>Raised also when code sets another value: settings screens rely on the echo.</summary>
    public Action<float>? Changed { get; set; }

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Value = this.value;
            Show();
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = this.value;
            Show();
        }
    }

    /// <summary>Kept between the two ends.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = MathF.Max(min, MathF.Min(float.IsNaN(value) ? min : value, max));
            if (value == this.value)
                return;
            this.value = value;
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

    private float Share => max > min ? (value - min) / (max - min) : 0;

    void ITakesDrag.WhenDragReady() => FollowPointer();

    void ITakesDrag.WhenDragBegan() { }

    void ITakesDrag.WhenDragged() => FollowPointer();

    void ITakesDrag.WhenDragEnded() { }

    private void FollowPointer()
    {
        if (!Interactable)
            return;
        var rect = Node.Rect;
        if (rect.Width > 0)
            Value = min + (max - min) * Math.Clamp((Pointer.In(Node).X - rect.Left) / rect.Width, 0, 1);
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
