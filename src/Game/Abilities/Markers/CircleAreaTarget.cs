namespace Quendal.Abilities;

/// <summary>A circle in which another one grows.</summary>
internal sealed class CircleAreaTarget : BaseAreaTarget
{
    internal SceneObject? _rangeCircle;

    /// <summary>A child of the circle, so that a scale of 1 fills it.</summary>
    internal SceneObject? _progress;

    protected override void Fit()
    {
        _rangeCircle?.LocalScale = new Vector3(Range);
        _progress?.LocalScale = new Vector3(Progress);
    }
}
