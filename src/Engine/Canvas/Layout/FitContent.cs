namespace Quendal.Engine;

/// <summary>Keeps a node that no layout places as large as what it holds, with a say in the result.</summary>
public class FitContent : Component
{
    public bool Width { get; set; } = true;

    public bool Height { get; set; } = true;

    /// <summary>The size to take on that axis, given the one that the content wants.</summary>
    protected virtual float SizeFor(Axis axis, float wanted) => wanted;

    internal float Take(Axis axis, float wanted) => SizeFor(axis, wanted);
}
