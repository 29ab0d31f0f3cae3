using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>How the waves of a long night follow each other, and what grows or fades from the first to the last.</summary>
/// <param name="Notice">Seconds for which a wave is called out that comes before its time, because the one before it is beaten or nearly so.</param>
/// <param name="ComesIntoFight">Of a wave's index: whether it comes by the clock, into the one before it. All others wait until nobody is left.</param>
internal sealed record NightRhythm(float Notice, Func<int, bool> ComesIntoFight)
{
    /// <summary>How its guests fight. The night itself has only one difficulty.</summary>
    public GameDifficulty Manners { get; init; }

    /// <summary>What kills, altars and potions heal, as a share of what they do elsewhere.</summary>
    public NightShare Healing { get; init; } = new(1, 1);

    /// <summary>All creatures of a wave together heal as much as so many.</summary>
    public float HealingKills { get; init; } = float.PositiveInfinity;

    /// <summary>How many waves before the last one an elite leads, whatever chance says.</summary>
    public int LedAtLast { get; init; }

    /// <summary>How much of his health the hero can lose at once, as a share of what it is elsewhere.</summary>
    public NightShare Bite { get; init; } = new(1, 1);

    /// <summary>For whoever has won nights before, it begins as if so many waves had passed.</summary>
    public int Ahead { get; init; }

    /// <summary>Its master knows all that he can do, and one of his company does for him what it does for others.</summary>
    public bool HasHost { get; init; }

    /// <summary>The share of a wave that comes together.</summary>
    public NightShare Press { get; init; } = new(1, 1);
}

/// <summary>A share that changes evenly from the first wave of a night to the last.</summary>
internal readonly record struct NightShare(float First, float Last)
{
    public float After(int begun, int waves) => float.Lerp(First, Last, Math.Clamp((begun - 1f) / Math.Max(1, waves - 1), 0, 1));
}
