namespace Quendal.Core;

/// <summary>Where <see cref="Spreadsheet"/> looks for a sheet.</summary>
[Flags]
public enum StorageType
{
    None = 0,

    /// <summary>Shipped with the game.</summary>
    Resources = 1,

    /// <summary>A copy kept on this machine.</summary>
    OfflineFolder = 2,

    /// <summary>The document in the web, copied to the folder above when that is on too.</summary>
    Online = 4,
}
