namespace Quendal.Dungeon;

internal sealed class DungeonEnvironmentData : IFrequency
{
    public required EnvironmentType Type { get; init; }

    /// <summary>Created with every room.</summary>
    public AssetRef<Template> Lighting { get; init; }

    public required EnvironmentChunks Chunks { get; init; }

    /// <summary>Its weight where chance chooses among several.</summary>
    public int Frequency { get; init; } = 10;

    /// <summary>For rooms that name no environment.</summary>
    public bool AvailableAsRandomEnvironment { get; init; }

    /// <summary>For every room, whatever it names.</summary>
    public bool IsUniversalEnvironment { get; init; }

    public int GetFrequency() => Frequency;
}
