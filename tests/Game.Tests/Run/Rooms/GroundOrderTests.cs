using Playing;
using Quendal.Content;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Whole runs through real dungeons, in which every creature falls at once.</summary>
public class GroundOrderTests : RealOuting
{
    private static EnvironmentType Place => Get<MapDataModule>().CurrentRoom!.Environment;

    private static string? Ground => World.All<MapChunk>().ConvertAll(chunk => chunk.Object.Name).Find(IsGround);

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(4, true)]
    [InlineData(5, false)]
    [InlineData(6, true)]
    public void No_ground_comes_again_before_all_of_its_dungeon_were_seen(int dungeon, bool left)
    {
        Begin(new Outing(dungeon));
        var all = RunMap.Environments.Environments.Find(place => place.Type == Place)!.Chunks.MainChunks.Count(chunk => IsGround(chunk.Asset!.Name));
        HashSet<string> seen = [];
        for (var room = 0; !Get<MapDataModule>().CurrentRoomIsLast; room++)
        {
            if (room == 3)
            {
                var before = Ground;
                Resume();
                Assert.Equal(before, Ground);
            }

            if (Ground is { } ground)
                Assert.True(seen.Add(ground) || seen.Count == all, $"Room {room} is {ground} again, after only {string.Join(", ", seen)}");
            ClearRoom();
            LeaveRoom(left);
        }
    }

    private static bool IsGround(string piece) => piece.StartsWith("Ground", StringComparison.Ordinal);
}
