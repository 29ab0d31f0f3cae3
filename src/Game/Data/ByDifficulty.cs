namespace Quendal.Data;

/// <summary>Numbers that differ by difficulty are listed from Easy on, and the last one also stands for all above it.</summary>
internal static class ByDifficulty
{
    /// <param name="difficulty">Without a run it is Easy.</param>
    public static T On<T>(this T[] values, int? difficulty) => values[Math.Min(difficulty ?? (int)GameDifficulty.Easy, values.Length - 1)];
}
