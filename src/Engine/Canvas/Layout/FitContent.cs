namespace Quendal.Engine;

/// <summary>
/// Keeps a node as large as its content, whatever its size says; subclasses may adjust the result. Without an adjustment, a size of 0 does the same.
/// </summary>
public class FitContent : Component
{
    public bool Width { get; init; } = true;

    public bool Height { get; init; } = true;

    /// <summary>The size to take on that axis, given the one that the content wants.</summary>
    protected virtual float SizeFor(Axis axis, float wanted) => wanted;

    internal float Take(Axis axis, float wanted)
    {
        try
        {
            return SizeFor(axis, wanted);
        }
        catch (Exception failure)
        {
            Report(nameof(SizeFor), failure);
            return wanted;
        }
    }
}
