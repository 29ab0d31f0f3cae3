namespace Quendal.Engine;

/// <summary>
/// Keeps a node as large as what it holds, whatever its size says, and has a say in the result. Without such a say a size of 0 does the same.
/// </summary>
public class FitContent : Component
{
    public bool Width { get; set; } = true;

    public bool Height { get; set; } = true;

    /// <summary>The size to take on that axis, given the one that the content wants.</summary>
    protected virtual float SizeFor(Axis axis, float wanted) => wanted;

    internal float Take(Axis axis, float wanted) => SizeFor(axis, wanted);
}
