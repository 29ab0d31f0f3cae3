namespace Quendal.Dungeon;

/// <summary>
/// How a saved run remembers how much health its boss has left: in the place of the next wave stands a number beyond all waves, and below those of rooms that
/// are won.
/// </summary>
internal static class HurtBoss
{
    private const int Hurt = 1 << 29, Whole = 1000;

    /// <summary>Whoever is closed out by the last blow has one more to strike.</summary>
    private const float Least = 0.01f;

    public static int ToWave(float healthLeft) => Hurt | (int)MathF.Ceiling(Math.Clamp(healthLeft, Least, 1) * Whole);

    public static bool Is(int wave) => wave is >= Hurt and <= Hurt + Whole;

    public static float HealthLeft(int wave) => (float)(wave - Hurt) / Whole;
}
