namespace Quendal.Dungeon;

/// <summary>
/// How a saved run remembers that its room is won: in the place of the next wave stands a number beyond all waves, with a bit for each gift that was taken.
/// </summary>
internal static class WonRoom
{
    /// <summary>Further gifts count as taken.</summary>
    public const int MostGifts = 27;

    private const int Won = 1 << 30, Random = 1 << 29, Blocked = 1 << 28, Well = 1 << MostGifts;

    /// <param name="taken">A bit for each gift, in the order of the room.</param>
    /// <param name="wasRandom">Whether a curse had left the room's kind to chance when it was built. He may have gained or lost that curse since.</param>
    /// <param name="hasBlockedDoor">Likewise, whether a curse has blocked one of its doors.</param>
    /// <param name="hadWell">Whether one of its doors leads to a well that is not on the map.</param>
    public static int ToWave(int taken, bool wasRandom, bool hasBlockedDoor, bool hadWell) =>
        Won | taken | (wasRandom ? Random : 0) | (hasBlockedDoor ? Blocked : 0) | (hadWell ? Well : 0);

    public static bool Is(int wave) => wave >= Won;

    public static bool WasRandom(int wave) => (wave & Random) != 0;

    public static bool HasBlockedDoor(int wave) => (wave & Blocked) != 0;

    public static bool HadWell(int wave) => (wave & Well) != 0;

    public static bool IsTaken(int wave, int gift) => gift >= MostGifts || (wave & (1 << gift)) != 0;
}
