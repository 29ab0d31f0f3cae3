namespace Quendal.Data;

/// <summary>What a hero's blade does when the player asks for a blow. By himself each hero strikes alike.</summary>
public enum BladeKind
{
    /// <summary>Carries him to the one whom he strikes.</summary>
    Thrust,

    /// <summary>Strikes all around him, and throws small creatures far back.</summary>
    Sweep,

    /// <summary>Comes down from above, and dazes small creatures.</summary>
    Hammer,
}
