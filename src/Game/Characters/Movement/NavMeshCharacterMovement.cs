namespace Quendal.Characters;

// unfinished
/// <summary>Walks with the agent on the character's own object.</summary>
internal sealed class NavMeshCharacterMovement : MovementModule
{
    internal bool _computeAccelerationBasedOnSpeed;
}
