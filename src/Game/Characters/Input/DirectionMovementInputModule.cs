using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Follows the strongest of several sticks and keys.</summary>
internal sealed class DirectionMovementInputModule : MovementInputModule
{
    /// <summary>The earlier wins among equals.</summary>
    internal List<IDirectionInput> _inputBehaviours = [];

    /// <summary>On the ground.</summary>
    public Vector3 Direction { get; private set; }

    public float Intensity { get; private set; }
}
