using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The first dungeon on the higher difficulties: the road behind the gate in its first snow, with nothing left to teach. Since the lamps burn, the deep is too
/// bright for whoever lived there, and none of them has ever seen snow. So each room has guests from another dungeon, who fight as they do at home.
/// </summary>
internal static class SnowRoad
{
    /// <summary>The place with that song and steps of its own.</summary>
    private const EnvironmentType Type = EnvironmentType.Pier;

    public static DungeonEnvironmentData Environment { get; } = Make();

    private static DungeonEnvironmentData Make()
    {
        var palette = ForestPalette.FirstSnow;
        var place = new CommonPieces(Type, palette, crowd: new([510, 541], [513]), rests: Rest.Forest, floors: TrialFloors.Trunks).With([]);
        return place with
        {
            Chunks = place.Chunks with
            {
                MainChunks =
                [
                    Ground("Arena", 61, GatePlans.Post, 41),

                    // from the last lamp, from the palace, and from both mines
                    Ground("Bend", 62, SnowPlans.Bend, 510, 512, 513),
                    Ground("Bridges", 63, SnowPlans.Bridges, 520, 522, 523),
                    Ground("Windfall", 64, SnowPlans.Windfall, 530, 532, 533),
                    Ground("Assembly", 65, SnowPlans.Assembly, 541, 542, 546),
                ],
            },
        };

        AssetRef<Template>[] Ground(string name, int seed, Plan plan, params int[] packs) =>
        [
            .. new[] { plan, plan.Mirrored() }.Select(face => new PlannedChunk(name, face, palette, seed)
            {
                Things = chunk =>
                [
                    .. Waves.In(chunk, new WaveGroup(
                        "guests", packs, LedFrom: packs is [_] ? null : RunDepth.LedFrom(GameDifficulty.Medium), Shape: RunDepth.Fight)),
                    .. Traps.OfNextBoss(Type, chunk),
                ],
            }),
        ];
    }
}
