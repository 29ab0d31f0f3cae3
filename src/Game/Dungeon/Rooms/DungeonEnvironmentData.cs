namespace Quendal.Dungeon;

internal sealed record DungeonEnvironmentData : IFrequency
{
    public required EnvironmentType Type { get; init; }

    /// <summary>Created with every room.</summary>
    public AssetRef<Template> Lighting { get; init; }

    public required EnvironmentChunks Chunks { get; init; }

    /// <summary>How likely this environment is chosen, against the same number of the others.</summary>
    public int Frequency { get; init; } = 10;

    /// <summary>Whether rooms that name no environment may draw this one.</summary>
    public bool AvailableAsRandomEnvironment { get; init; }

    /// <summary>Whether it may serve every room, whatever environment that names.</summary>
    public bool IsUniversalEnvironment { get; init; }

    public int GetFrequency() => Frequency;
}
