using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;

namespace Tour;

/// <summary>Rooms as the first dungeon puts them together, without anybody in them.</summary>
internal sealed class Chunks : Stop
{
    public override void Visit(Guide guide)
    {
        var chunks = OldGate.Environment.Chunks;
        for (var i = 0; i < chunks.MainChunks.Count; i++)
        {
            var end = (i == 2 ? chunks.TwoDoorsChunks : chunks.OneDoorChunks)[0];
            Show(guide, $"{i}", chunks.StartChunks[i % chunks.StartChunks.Count], chunks.MainChunks[i], end);
        }

        Show(guide, "altar", chunks.StartChunks[0], chunks.BonusChunks[BonusChunkType.Altars][0], chunks.OneDoorChunks[0]);
    }

    private static void Show(Guide guide, string name, params AssetRef<Template>[] pieces)
    {
        guide.Open(() => []);
        World.Add(new SceneObject { Components = { new Workflow(), new Camera { Near = 3, Far = 70 } } });
        OldGate.Environment.Lighting.Asset!.Create();
        var at = Vector3.Zero;
        foreach (var piece in pieces)
            at = piece.Asset!.Create(null, at).Get<MapChunk>()!.NextChunkSpawnPoint.Position;
        guide.Run(0.4f);
        foreach (var z in (float[])[2.5f, at.Z - 8])
        {
            Room.Aim(wide: true);
            Camera.Main!.Object.Position += Vector3.UnitZ * (z + 2.7f);
            guide.Picture($"{name}-{z:0}", 1280, 720);
        }
    }
}
