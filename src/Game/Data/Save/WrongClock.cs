namespace Quendal.Data;

/// <summary>
/// A machine's clock may be days ahead for one start of the game, and what the player takes on that start is dated days ahead too. Such a moment counts as
/// today, or all that waits for a new day would wait for that date. A clock that is set back by a day or two moves nothing, and so gives nothing twice.
/// </summary>
internal static class WrongClock
{
    private const int Days = 3;

    public static bool Wrote(DateTime moment) => moment - Clock.UtcNow > TimeSpan.FromDays(Days);

    public static DateTime Correct(DateTime moment) => Wrote(moment) ? Clock.UtcNow : moment;
}
