/*
 * Builds two short rows of map chunks for each kind of dungeon and photographs each row near its
 * start and near its end. Each row gets a freshly opened scene with its own camera and lighting.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;

namespace Tour;

/// <summary>Rooms as the dungeons put them together, without anybody in them.</summary>
internal sealed class Chunks : Stop
{
    public override void Visit(Guide guide)
    {
        DungeonEnvironmentData[] places = [OldGate.Environment, .. CampaignPlaces.All.DistinctBy(place => place.Type), .. EventPlaces.All];
        foreach (var place in places)
        {
            var chunks = place.Chunks;
            Show(guide, place, "fight", chunks.StartChunks[0], chunks.MainChunks[^1], chunks.TwoDoorsChunks[0]);
            Show(guide, place, "rest", chunks.StartChunks[1], chunks.BonusChunks[BonusChunkType.Healing][0], chunks.OneDoorChunks[0]);
        }
    }

    private static void Show(Guide guide, DungeonEnvironmentData place, string name, params AssetRef<Template>[] pieces)
    {
        guide.Open(() => []);
        World.Add(new SceneObject { Components = { new Workflow(), new Camera { Near = 3, Far = 70 } } });
        place.Lighting.Asset!.Create();
        // Each piece is created where the one before it says that the next begins, so the order of
        // the arguments is the order of the rooms.
        var at = Vector3.Zero;
        foreach (var piece in pieces)
            at = piece.Asset!.Create(null, at).Get<MapChunk>()!.NextChunkSpawnPoint.Position;
        guide.Run(0.4f);
        // After the loop, at is the end of the last piece, so the second view lies 8 short of it.
        foreach (var z in (float[])[2.5f, at.Z - 8])
        {
            Room.Aim(wide: true);
            Camera.Main!.Object.Position += Vector3.UnitZ * (z + 2.7f);
            guide.Picture($"{place.Type}-{name}-{z:0}".ToLowerInvariant(), 1280, 720);
        }
    }
}
