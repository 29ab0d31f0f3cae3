namespace Quendal.Content;

/// <summary>A ring on the floor that only informs is faint near the hero while something is about to strike there.</summary>
internal sealed class StepsBack : Component
{
    private GroundMark _ring = null!;
    private Color _colour;

    /// <summary>For the object on which that ring stands.</summary>
    public static Component[] With(GroundMark ring) => [ring, new StepsBack { _ring = ring, _colour = ring.Color }];

    protected override void EachFrameLate() => _ring.Color = _colour.Fade(Restraint.At(Object.Position));
}
