using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Rooms that are entered through a gate at a side.</summary>
public class GateTests : RealOuting
{
    /// <summary>Both faces of a ground that lies across the way, and of one where the way leads down first.</summary>
    [Theory]
    [InlineData(3, "Ground 3")]
    [InlineData(3, "Ground 6")]
    [InlineData(5, "Ground 12")]
    public void Whoever_comes_in_from_a_side_leaves_at_the_other_and_comes_back_to_the_same_gate(int dungeon, string ground)
    {
        Begin(new Outing(dungeon) { Piece = ground });
        var gate = World.ByName("Gate")!.Position;
        Assert.True(Vector3.Distance(Hero.Object.Position, gate) < 4, $"The hero stands at {Hero.Object.Position}, the gate at {gate}");
        Assert.All(World.All<EnemyCharacter>(), foe => Assert.True(Vector3.Distance(foe.Object.Position, Hero.Object.Position) > 4));
        var doors = World.All<EndPortal>().Average(door => door.Object.Position.X);
        Assert.True(doors * gate.X < 0, $"The doors are at {doors}, the gate at {gate}");
        Resume();
        Assert.Equal(gate, World.ByName("Gate")!.Position);
        ClearRoom();
        LeaveRoom();
    }
}
