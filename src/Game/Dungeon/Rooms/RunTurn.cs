namespace Quendal.Dungeon;

/// <summary>Four runs through a dungeon in a row show all that its rooms can be. The seed of a run holds which of the four it is.</summary>
internal static class RunTurn
{
    private const int Count = 4;

    /// <summary>Which half of the grounds comes first: 0 or 1.</summary>
    public static int Half(int seed) => seed & 1;

    /// <summary>The one of several faces that the run shows.</summary>
    public static T Face<T>(IReadOnlyList<T> faces, int seed) => faces[(seed & (Count - 1)) * faces.Count / Count];

    /// <summary>
    /// The seed, changed so that the run takes the next turn of its dungeon. With which of them a player begins is chance, but for the first dungeon, which
    /// teaches.
    /// </summary>
    public static int Take(int seed, int dungeon) =>
        (seed & -Count) | GuaranteedRandom.NextTurn($"Rooms of {dungeon}", Count, dungeon == DungeonService.FirstDungeonID ? 0 : seed & (Count - 1));
}
