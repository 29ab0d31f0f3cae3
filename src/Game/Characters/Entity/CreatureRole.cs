namespace Quendal.Characters;

/// <summary>What one of a kind may do for the others of its wave. The design sheet names it.</summary>
public enum CreatureRole
{
    None,

    /// <summary>Goes before them behind a shield that only a charged shot breaks.</summary>
    Shield,

    /// <summary>Heals the one who is hurt most.</summary>
    Mender,

    /// <summary>Makes all others faster.</summary>
    Drummer,
}
