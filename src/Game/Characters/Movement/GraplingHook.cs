namespace Quendal.Characters;

/// <summary>A line between two things that move.</summary>
internal sealed class GraplingHook : Component
{
    internal required Polyline _line;

    public SceneObject? Source { get; set; }
    public SceneObject? Target { get; set; }

    protected override void EachFrame()
    {
        if (Source.Exists() && Target.Exists())
            _line.Set([Source.Position, Target.Position]);
    }
}
