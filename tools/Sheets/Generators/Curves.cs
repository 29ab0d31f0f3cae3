namespace Quendal.Sheets;

/// <summary>How the game grows with the level. Sheets, prices and the reckoning all follow these.</summary>
internal static class Curves
{
    /// <summary>Level rows stand for the levels 0, 10, 20 .. 100.</summary>
    public static readonly IReadOnlyList<int> KeyLevels = [.. Enumerable.Range(0, 11).Select(row => row * 10)];

    /// <summary>
    /// What a usual run earns at level 0, in coins and in experience: prices and the account ladder are made of it. The greater part of the boss's purse
    /// comes on top, in place of what quests and gifts would have to pay.
    /// </summary>
    public const float RunCoins = 427, RunExperience = 344;

    /// <summary>Damage of heroes and weapons.</summary>
    public static float Power(float level) => 1 + .08f * level + .0012f * level * level;

    /// <summary>Health of heroes; armour, health and healing of items.</summary>
    public static float Body(float level) => 1 + .06f * level + .0007f * level * level;

    /// <summary>Health, armour and shield of creatures.</summary>
    public static float Tough(float level) => 1 + .105f * level + .0032f * level * level;

    /// <summary>Damage of creatures and traps.</summary>
    public static float Sharp(float level) => 1 + .07f * level + .0012f * level * level;

    public static float Coin(float level) => 1 + .06f * level;

    /// <summary>Experience, shards and insignia.</summary>
    public static float Grow(float level) => 1 + .05f * level;

    public static int Rounded(float value) => (int)MathF.Round(value, MidpointRounding.AwayFromZero);

    public static int ToTens(float value) => Rounded(value / 10) * 10;
}
