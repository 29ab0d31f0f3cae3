namespace Quendal.Core;

/// <summary>Turns the raw input of a stick or keys into the values of an <see cref="IDirectionInput"/>.</summary>
internal struct Steering
{
    public Vector2 Direction { get; private set; }

    public float Intensity { get; private set; }

    /// <summary>Call once a frame. True while there is input, and once more when it has ended.</summary>
    public bool Follow(Vector2 input)
    {
        var length = input.Length();
        var before = Intensity;
        Direction = length > 0.00001f ? input / length : default;
        Intensity = MathF.Min(length, 1);
        return Intensity > 0 || before > 0;
    }
}
