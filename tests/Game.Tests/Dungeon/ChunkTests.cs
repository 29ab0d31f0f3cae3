using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

/// <summary>The pieces that real rooms are built of.</summary>
public class ChunkTests
{
    public static IEnumerable<object[]> Ways =>
        Enumerable.Range(0, OldGate.Environment.Chunks.MainChunks.Count).SelectMany(main => new object[][] { [main, true], [main, false] });

    [Theory, MemberData(nameof(Ways))]
    public void Whoever_breaks_what_is_in_his_way_walks_from_the_entrance_through_the_open_door(int main, bool left)
    {
        using var host = new TestHost();
        World.Add(new SceneObject { Components = { new Workflow() } });
        var chunks = OldGate.Environment.Chunks;
        var at = Vector3.Zero;
        foreach (var piece in new[] { chunks.StartChunks[main % 3], chunks.MainChunks[main], chunks.TwoDoorsChunks[0] })
            at = piece.Asset!.Create(null, at).Get<MapChunk>()!.NextChunkSpawnPoint.Position;
        Ground.Rebuild();
        var hero = World.Add(new SceneObject
        {
            Tag = Tags.Player,
            Position = World.ByTag(Tags.Spawnpoint)!.Position,
            Components = { new CharacterCapsule(), new GroundAgent { Speed = 8 } },
        });
        EndPortal? reached = null;
        EndPortal.OnEndPortalReached += door => reached = door;
        var exit = World.All<EndPortal>().Find(door => door.LeftDoor == left)!;
        host.Step();

        void Walk()
        {
            hero.Get<GroundAgent>()!.Destination = exit.Object.Position;
            host.Step(200);
        }

        Walk();
        Assert.Null(reached);
        new MapEventsModule().InvokeRoomCleared();
        foreach (var crate in World.All<DestructibleMapObject>())
            crate.Object.Destroy();
        Walk();
        Assert.Same(exit, reached);
    }
}
