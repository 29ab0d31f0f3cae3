namespace Quendal.Abilities;

// unfinished
internal sealed class CircleAreaTarget : BaseAreaTarget
{
    internal SceneObject? _rangeCircle, _progress;
}
