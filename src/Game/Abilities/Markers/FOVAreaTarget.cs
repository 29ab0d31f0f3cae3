using Quendal.Characters;

namespace Quendal.Abilities;

// unfinished
internal sealed class FOVAreaTarget : BaseAreaTarget
{
    internal FieldOfView? _FOV;
    internal SceneObject? _rangeCircle;
}
