namespace Quendal.Data;

/// <summary>
/// The sheets hold one row for every ten levels of a hero, a creature, an ability or an item. These rules make the levels between them.
/// </summary>
internal static class KeyRows
{
    public const int LevelsPerRow = 10;

    /// <summary>The index of the last key row: rows 0 to 10 cover levels 0 to 100.</summary>
    public const int Last = 10;

    /// <summary>The two rows around a level, and how far it lies between them.</summary>
    public static (T Lower, T Upper, float Share) Around<T>(IReadOnlyList<T> rows, int level, int last = Last)
    {
        var row = level / LevelsPerRow;
        return (rows[Math.Clamp(row, 0, last)], rows[Math.Clamp(row + 1, 0, last)], level % LevelsPerRow / (float)LevelsPerRow);
    }

    public static float Lerp(float from, float to, float share) => from + (to - from) * Math.Clamp(share, 0, 1);

    public static int Truncated(float from, float to, float share) => (int)Lerp(from, to, share);

    /// <summary>Interpolates and rounds halves to even.</summary>
    public static int Rounded(float from, float to, float share) => (int)MathF.Round(Lerp(from, to, share));
}
