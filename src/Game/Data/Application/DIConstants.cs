namespace Quendal.Data;

/// <summary>The identifiers that services, modules and values are registered under where one of their type is not enough.</summary>
internal static class DIConstants
{
    /// <summary>Where the run continues: the room as a 64-bit number, wave and difficulty as 32-bit ones.</summary>
    public const string SelectedRoomID = "SelectedRoomID", WaveID = "WaveID", DungeonDifficulty = "DungeonDifficulty";

    /// <summary>The account's level system, and the modules of the hero that other entities ask for.</summary>
    public const string Player = "Player";

    /// <summary>The sound player of the interface.</summary>
    public const string UI = "UI";

    /// <summary>The volume that bounds the camera in a dungeon.</summary>
    public const string CameraConstraints = "CameraConstraints";

    /// <summary>Controllers that offer more of a currency.</summary>
    public const string Gems = "Gems", Coins = "Coins", HeroCoupons = "HeroCoupons";
}
