namespace Quendal.Abilities;

/// <summary>Stands in the room, and stops a boss who comes up there as what lies on the floor for that does (<see cref="FloorLight"/>).</summary>
internal sealed class HardRock : Component
{
    /// <summary>Metres from its middle to its edge.</summary>
    public required float Radius { get; init; }
}
