namespace Quendal.Dungeon;

internal sealed class DungeonEnvironments
{
    public List<DungeonEnvironmentData> Environments { get; init; } = [];
}
