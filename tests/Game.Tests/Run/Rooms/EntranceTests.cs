using Playing;
using Quendal.Abilities;
using Quendal.Content;

namespace Game.Tests.Run;

/// <summary>What stands beside a room's entrance.</summary>
public class EntranceTests : QuietRoom
{
    private const string Up = "MovementUp", Down = "MovementDown", Left = "MovementLeft", Right = "MovementRight";

    /// <summary>
    /// Some rooms have it at a side. The milestone changes sides from room to room. Before a boss his likeness stands across from it, and who has a nose for
    /// crates finds one there.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0)]
    [InlineData(2, 1)]
    [InlineData(2, 6)]
    [InlineData(3, 1)]
    [InlineData(3, 5)]
    [InlineData(4, 0)]
    [InlineData(4, 2)]
    [InlineData(5, 3)]
    [InlineData(6, 4)]
    public void From_every_corner_beside_the_entrance_the_hero_walks_straight_back_into_the_room(int dungeon, int roomBefore)
    {
        BeginAlone(new Outing(dungeon, Room: roomBefore));
        Bonuses.AddMod("Nose", BonusType.HealPotionDropChanceFromDestructibles, 0.02f);
        MoveOn();
        EmptyRoom();
        var start = Hero.Object.Position;
        var (inwards, back, outwards, sides, depth) = World.ByName("Gate") switch
        {
            null => (Vector3.UnitZ, Up, Down, new[] { Left, Right }, GroundDesign.Current?.Plan.Entrance is null ? 2.3f : 1), // some grounds begin with him
            { Position.X: > 0 } => (-Vector3.UnitX, Left, Right, [Up, Down], 1),
            _ => (Vector3.UnitX, Right, Left, [Up, Down], 1),
        };
        foreach (var side in sides)
            foreach (var corner in (string[][])[[outwards], [outwards, side]])
                foreach (var ways in (string[][])[[back], [back, side]])
                {
                    Stand(start);
                    Push(corner);
                    var from = Hero.Object.Position;
                    Assert.True(Way() < -depth, $"{from} is no corner");
                    Push(ways);
                    Assert.True(Way() > 0, $"{string.Join(" and ", ways)} leads from {from} only to {Hero.Object.Position}");
                }

        float Way() => Vector3.Dot(Hero.Object.Position - start, inwards);

        void Push(params string[] ways)
        {
            foreach (var way in ways)
                Host.Hold("Gameplay", way);
            for (var step = 0; step < 60 && Way() <= 0; step++)
                Host.Step();
            foreach (var way in ways)
                Host.LetGo("Gameplay", way);
        }
    }
}
