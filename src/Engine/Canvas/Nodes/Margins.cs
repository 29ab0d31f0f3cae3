namespace Quendal.Engine;

/// <summary>Room at the four sides. Written as one number where all are alike: <c>Padding = 28</c>.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    public Margins(float sides, float topAndBottom) : this(sides, topAndBottom, sides, topAndBottom) { }

    public float Across => Left + Right;

    public float Down => Top + Bottom;

    public static implicit operator Margins(float all) => new(all, all, all, all);
}
