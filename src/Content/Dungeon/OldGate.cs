using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The first dungeon: the overgrown road behind the town's gate, where one learns to walk, to strike, to keep off red ground and to wait for a boss's blow.
/// </summary>
internal static class OldGate
{
    public static DungeonEnvironmentData Environment { get; } = Make();

    private static DungeonEnvironmentData Make()
    {
        var place = new CommonPieces(EnvironmentType.Tutorial, ForestPalette.OldRoad).With([]);
        return place with
        {
            Chunks = place.Chunks with
            {
                MainChunks =
                [
                    // a crate bars the only way on: whoever comes to the first altar has broken it, and has the skulls that the altar takes
                    Ground("Barricade", 11, ForestPalette.OldRoad, [GatePlans.Barricade, GatePlans.PondBarricade], chunk =>
                    [
                        .. chunk.Plan == GatePlans.Barricade ? FirstFight.In(chunk) : Waves.OneByOne(chunk, "near", 51, 52),
                        .. chunk.Places(Signs.TutorialCrate).Select(at => Breakables.TutorialCrate(at.X, at.Y)),
                        .. chunk.Places(Signs.TutorialCrate).Select(FirstHints.AtCrate),
                    ]),
                    Ground("Store", 12, ForestPalette.RoadCherries, [GatePlans.Store, GatePlans.Yard], chunk =>
                        [.. Waves.In(chunk, new WaveGroup("near", [53, 52])), Altars.FirstLesson()]),
                    Ground("Cells", 13, ForestPalette.RoadGraves, [GatePlans.Cells, GatePlans.Pools], chunk =>
                    [
                        .. Waves.In(chunk, new WaveGroup("near", [53, 56])),
                        .. chunk.Places(Signs.Thorns).Select(FirstHints.AtTrap),
                        .. Traps.OfNextBoss(EnvironmentType.Tutorial, chunk),
                    ]),
                    Ground("Arena", 14, ForestPalette.OldRoad, [GatePlans.Post], chunk => Waves.In(chunk, new WaveGroup("41", [41]))),
                ],
            },
        };
    }

    /// <param name="plans">The first is for those who have never been here. Whoever comes again finds the next, and then all of them mirrored.</param>
    private static AssetRef<Template>[] Ground(string name, int seed, Palette palette, Plan[] plans, Func<PlannedChunk, IEnumerable<SceneObject>> things) =>
    [
        .. plans.Concat(plans.Select(plan => plan.Mirrored()))
            .Select(plan => new PlannedChunk(name, plan, palette, seed) { Things = things, HasHarmlessTraps = true }),
    ];
}
