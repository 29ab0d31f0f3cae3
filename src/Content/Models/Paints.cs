namespace Quendal.Content;

/// <summary>Colours that many models share.</summary>
internal static class Paints
{
    public const string Dark = "#2b1d2c", Bone = "#f1e6cc", Gold = "#f5b93c";

    /// <summary>The guild's colour: the ring at a hero's feet and something on him have it, and no creature does.</summary>
    public const string Teal = "#1fb5a6", DarkTeal = "#147a78";

    public const string Steel = "#a9b7cf", Iron = "#69728c";

    public const string Wood = "#8d5a34", PaleWood = "#b97a45", DarkWood = "#5d3924";

    public const string Leather = "#8a5330", DarkLeather = "#5b3423";

    public const string Stone = "#8b819b", PaleStone = "#aea4b8", DarkStone = "#5e566f";
}
