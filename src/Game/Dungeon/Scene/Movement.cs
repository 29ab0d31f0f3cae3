namespace Quendal.Dungeon;

/// <summary>Moves its object straight on for ever.</summary>
internal sealed class Movement : Component
{
    /// <summary>Metres a second.</summary>
    internal Vector3 movementVector;

    protected override void EachFrame() => Object.Position += movementVector * Clock.Delta;
}
