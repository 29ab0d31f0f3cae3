namespace Quendal.Dungeon;

/// <summary>Four runs through a dungeon in a row show all that its rooms can be. The seed of a run holds which of the four it is.</summary>
internal static class RunTurn
{
    private const int Count = 4;

    /// <summary>So many runs are counted before it begins anew.</summary>
    private const int Counted = 64;

    /// <summary>How many runs came before it, until they are counted anew.</summary>
    public static int Turn(int seed) => seed & (Counted - 1);

    /// <summary>Which half of the grounds comes first: 0 or 1.</summary>
    public static int Half(int seed) => seed & 1;

    /// <summary>How many runs with the same half came before it.</summary>
    public static int Round(int seed) => Turn(seed) / 2;

    /// <summary>The one of several faces that the run shows.</summary>
    public static T Face<T>(IReadOnlyList<T> faces, int seed) => faces[(seed & (Count - 1)) * faces.Count / Count];

    /// <summary>
    /// The seed, changed so that the run takes the next turn of its dungeon. With which of them a player begins is chance, but for the first dungeon, which
    /// teaches.
    /// </summary>
    public static int Take(int seed, int dungeon) =>
        (seed & -Counted) | GuaranteedRandom.NextTurn($"Rooms of {dungeon}", Counted, dungeon == DungeonService.FirstDungeonID ? 0 : Turn(seed));
}
