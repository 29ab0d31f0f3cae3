namespace Quendal.Engine;

/// <summary>What a service of remote settings may choose its answer by. The shipped file is the same for everybody and looks at none of it.</summary>
public sealed record RemoteRequest
{
    /// <summary>Which set of values: that of the released game, or one for trying things out.</summary>
    public string EnvironmentID { get; init; } = "";

    /// <summary>Attributes of the game, as any record; null for none.</summary>
    public object? AppAttibutes { get; init; }

    /// <summary>Attributes of the player, as any record; null for none.</summary>
    public object? UserAttibutes { get; init; }
}
