using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>A mark before the hero shows where the stick points, if the player wants it.</summary>
internal sealed class JoystickPointModule : BaseModule
{
    internal required SceneObject _point;

    public SceneObject Point => _point;
}
