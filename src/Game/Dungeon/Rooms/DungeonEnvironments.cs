namespace Quendal.Dungeon;

internal sealed class DungeonEnvironments
{
    public List<DungeonEnvironmentData> Environments { get; init; } = [];

    /// <summary>Draws a place for the room among those that have pieces for it.</summary>
    public DungeonEnvironmentData? Draw(MapRoomData room, RoomPlan plan) =>
        ChooseItemByFrequency.ChooseFrom(Environments.FindAll(environment =>
            (environment.IsUniversalEnvironment
                || (room.Environment == EnvironmentType.Random ? environment.AvailableAsRandomEnvironment : environment.Type == room.Environment))
            && environment.Chunks.AnyChunk(plan.Type, plan.Challenge, plan.IsCustom, plan.Difficulty)));
}
