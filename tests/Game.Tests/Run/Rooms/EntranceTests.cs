using Playing;
using Quendal.Abilities;

namespace Game.Tests.Run;

/// <summary>What stands beside a room's entrance.</summary>
public class EntranceTests : QuietRoom
{
    private const string Up = "MovementUp", Down = "MovementDown", Left = "MovementLeft", Right = "MovementRight";

    /// <summary>
    /// The milestone changes sides from room to room. Before a boss his likeness stands across from it, and who has a nose for crates finds one there.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0)]
    [InlineData(2, 1)]
    [InlineData(2, 6)]
    [InlineData(3, 5)]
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
        foreach (var side in (string[])[Left, Right])
            foreach (var back in (string[][])[[Up], [Up, side]])
            {
                Stand(start);
                Push(Down, side);
                var from = Hero.Object.Position;
                Assert.True(from.Z < 1.5f, $"{from} is no corner");
                Push(back);
                Assert.True(Hero.Object.Position.Z > start.Z, $"{string.Join(" and ", back)} leads from {from} only to {Hero.Object.Position}");
            }

        void Push(params string[] ways)
        {
            foreach (var way in ways)
                Host.Hold("Gameplay", way);
            for (var step = 0; step < 60 && Hero.Object.Position.Z <= start.Z; step++)
                Host.Step();
            foreach (var way in ways)
                Host.LetGo("Gameplay", way);
        }
    }
}
