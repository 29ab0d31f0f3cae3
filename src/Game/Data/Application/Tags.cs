namespace Quendal.Data;

/// <summary>The tags that objects are found by.</summary>
internal static class Tags
{
    /// <summary>The hero's root.</summary>
    public const string Player = "Player";

    /// <summary>Where the hero begins a room.</summary>
    public const string Spawnpoint = "Spawnpoint";

    /// <summary>Crates and whatever else breaks.</summary>
    public const string Destructible = "Destructible";

    /// <summary>Chests and whatever else the hero opens or works at when he stands beside it.</summary>
    public const string Usable = "Usable";

    /// <summary>Stops shots, but for the charged ones of whoever stands near it.</summary>
    public const string Railing = "Railing";

    /// <summary>A creature's root.</summary>
    public const string Enemy = "Enemy";

    /// <summary>What a creature's body holds.</summary>
    public const string Weapon = "Weapon", Shield = "Shield";

    /// <summary>The places in a hero's body that hold weapons.</summary>
    public const string HandRight = "HandRight", HandLeft = "HandLeft";
}
