namespace Quendal.Core;

/// <summary>A stick's or the keys' raw input, as a direction input tells it.</summary>
internal struct Steering
{
    public Vector2 Direction { get; private set; }

    public float Intensity { get; private set; }

    /// <summary>Once a frame. True while there is input, and once more when it has ended.</summary>
    public bool Follow(Vector2 input)
    {
        var length = input.Length();
        var before = Intensity;
        Direction = length > 0.00001f ? input / length : default;
        Intensity = MathF.Min(length, 1);
        return Intensity > 0 || before > 0;
    }
}
