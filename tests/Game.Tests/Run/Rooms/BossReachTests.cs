/*
 * Records every blow on the hero in the room before each dungeon's boss, and checks that a
 * BossReach is absent one room earlier, strikes here, and stops once the room is cleared.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>The last room before a boss belongs to him already: he strikes into it from behind his door.</summary>
public class BossReachTests : QuietRoom
{
    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 7)]
    [InlineData(3, 8)]
    [InlineData(4, 9)]
    [InlineData(5, 9)]
    [InlineData(6, 10)]
    public void Whoever_stands_there_is_struck_by_him_until_the_room_is_won(int dungeon, int room)
    {
        BeginAlone(new Outing(dungeon, GameDifficulty.Medium, Room: room - 1));
        Assert.Empty(World.All<BossReach>());
        GoOn(new Outing(dungeon, GameDifficulty.Medium, Room: room));
        EmptyRoom();
        LetTheHeroEndureAll();
        Stand(new Vector3(1, 0, 7));
        var blows = Blows();
        Host.Until(() => blows.Exists(IsHis), limit: 25);

        Get<MapEnemiesModule>().StopSpawning();
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(1);
        // Blows still under way when the room was cleared have had one second to land and are
        // dropped, so the twelve seconds that follow must hold none of his.
        blows.Clear();
        Wait(12);
        Assert.DoesNotContain(blows, IsHis);

        static bool IsHis((float Time, Hit Hit) blow) => blow.Hit.hitter is StrikingAbility { Owner: BossReach };
    }
}
