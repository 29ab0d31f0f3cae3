using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Where the challenge dungeons lie: each has one ground of its own.</summary>
internal static class EventPlaces
{
    public static List<DungeonEnvironmentData> All { get; } =
    [
        Make(EnvironmentType.GoblinVault, RoomThemes.Hoard, EventPlans.Vault, chunk => Waves.In(chunk, ("61", [61]), ("62", [62])), Chests.Hoard),
        Make(EnvironmentType.WavesEvent, RoomThemes.LongNight, EventPlans.Night, chunk =>
            [.. Waves.Long(chunk, 40, "71", 71, 74, 72, 75, 73, 76, 71, 74, 72, 75, 73, 76), .. Waves.In(chunk, ("74", [74]))]),
        Make(EnvironmentType.Challenges, RoomThemes.ProvingFloor, EventPlans.Lamp, chunk => Waves.In(chunk, ("near", [73]))),
    ];

    private static DungeonEnvironmentData Make(
        EnvironmentType type, RoomTheme theme, Plan plan, Func<PlannedChunk, IEnumerable<SceneObject>> things, TreasureChestsData? treasure = null) =>
        CommonPieces.Place(type, theme, 73, treasure)([new PlannedChunk($"{type}", plan, theme, 41) { Things = things }]);
}
