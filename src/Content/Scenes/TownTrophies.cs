using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Around the hero's place before the gate lies something of every boss whom the player has beaten.</summary>
internal static class TownTrophies
{
    private const float Height = 0.17f, Size = 0.86f;

    /// <summary>At both sides of his feet, where neither weapons nor buttons hide them.</summary>
    private static readonly (float X, float Z)[] Places = [(-0.64f, -0.72f), (0.64f, -0.7f), (-0.91f, -0.4f), (0.9f, -0.38f), (-1.17f, -0.02f), (1.15f, 0)];

    public static IEnumerable<SceneObject> Build()
    {
        var dungeons = DIContainer.Application?.Get<DungeonService>();
        foreach (var (i, trophy) in TrophyModels.All.Index())
            if (dungeons?.IsFinished(DungeonService.FirstDungeonID + i, 0) == true)
                yield return new SceneObject
                {
                    Name = trophy.Name,
                    Position = new Vector3(Places[i].X, Height, Places[i].Z),
                    Rotation = Turn.ByYaw(180 - Places[i].X * 12),
                    LocalScale = new Vector3(Size),
                    Components = { new Model(trophy) { Rests = true } },
                };
    }
}
