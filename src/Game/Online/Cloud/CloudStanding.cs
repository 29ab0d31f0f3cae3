namespace Quendal.Online;

/// <summary>How this machine's save stands with the one in the cloud.</summary>
public enum CloudStanding
{
    /// <summary>The cloud's has not been looked at yet, and is not written to before.</summary>
    Unknown,

    /// <summary>The player is being asked which one he wants. Nothing is uploaded meanwhile, and the loader waits.</summary>
    Asked,

    /// <summary>It is settled which one counts, and saves go up.</summary>
    Settled,

    /// <summary>The cloud's should have been taken and could not be, or nobody can tell what it is. It stays, and the next start decides alike.</summary>
    LeftAlone,

    /// <summary>The player has deleted the cloud's, which must not come back by itself.</summary>
    Deleted,
}
