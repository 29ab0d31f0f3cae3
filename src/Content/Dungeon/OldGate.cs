using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>
/// The first dungeon: the overgrown road behind the town's gate, where one learns to walk, to strike, to keep off red ground and to wait for a boss's blow.
/// </summary>
internal static class OldGate
{
    public static DungeonEnvironmentData Environment { get; } = new CommonPieces(EnvironmentType.Tutorial, ForestPalette.OldRoad).With(
    [
        // a crate bars the only way on: whoever comes to the first altar has broken it, and has the skulls that the altar takes
        Ground("Barricade", GatePlans.Barricade, 11, chunk =>
        [
            .. Waves.OneByOne(chunk, "near", 51, 52),
            .. chunk.Places(Signs.TutorialCrate).Select(at => Breakables.TutorialCrate(at.X, at.Y)),
            .. chunk.Places(Signs.TutorialCrate).Select(FirstHints.AtCrate),
            FirstHints.WhileIdle(HintType.MovementAndAttack),
        ]),
        Ground("Store", GatePlans.Store, 12, chunk => [.. Waves.In(chunk, new WaveGroup("near", [52, 53])), Altars.FirstLesson()]),
        Ground("Cells", GatePlans.Cells, 13, chunk =>
            [.. Waves.In(chunk, new WaveGroup("near", [53, 53])), .. chunk.Places(Signs.Thorns).Select(FirstHints.AtTrap)]),
        Ground("Arena", GatePlans.Post, 14, chunk => Waves.In(chunk, new WaveGroup("41", [41]))),
    ]);

    private static PlannedChunk Ground(string name, Plan plan, int seed, Func<PlannedChunk, IEnumerable<SceneObject>> things) =>
        new(name, plan, ForestPalette.OldRoad, seed) { Things = things, HasHarmlessTraps = true };
}
