namespace Quendal.Core;

/// <summary>Collision layers that rules know by number.</summary>
internal static class GameLayers
{
    /// <summary>A layer that no search for targets finds.</summary>
    public const int Unseen = 2;

    /// <summary>Both stop shots.</summary>
    public const int Wall = 10, Obstacle = 11;

    /// <summary>Shots bounce off.</summary>
    public const int Mirror = 12;

    public const int Player = 13, Creature = 14, Projectile = 15;

    /// <summary>Carts, stacks of timber, tables and the like: as <see cref="Mirror"/>, but whatever the hero shoots flies over them.</summary>
    public const int Low = 16;

    /// <summary>What blocks sight, shots and blows.</summary>
    public static readonly Layers Walls = Layers.Of(Wall, Obstacle, Mirror, Low);

    /// <summary>What blocks the hero's.</summary>
    public static readonly Layers HighWalls = Layers.Of(Wall, Obstacle, Mirror);

    /// <summary>Whether shots that can bounce do so there.</summary>
    public static bool Reflects(int layer) => layer is Mirror or Low;
}
