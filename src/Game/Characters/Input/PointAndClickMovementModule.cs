namespace Quendal.Characters;

// unfinished
/// <summary>Walks to where the mouse points.</summary>
internal sealed class PointAndClickMovementModule : MovementInputModule
{
    internal Layers _ground;
}
