using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The shapes of a run's fights, so that none is like the one before it, and few end with a leader. It begins with small steps, and the last room before the
/// boss rises to its leader. Between them storms and hosts take turns, and now and then a captain waits. Four runs in a row have four orders.
/// </summary>
internal static class FightOrder
{
    /// <summary>After so many other fights a captain comes again.</summary>
    private const int BetweenCaptains = 3;

    /// <param name="fight">How many fights lie before it in its run.</param>
    /// <param name="last">The same for the last one before the boss. No captain comes right before that: it has a leader, too.</param>
    public static FightShape Of(int fight, int last, int run)
    {
        if (fight <= 0 || fight >= last)
            return fight <= 0 ? FightShape.Steps : FightShape.Rising;
        var (captain, turn) = RunTurn.Face([(2, 0), (3, 0), (2, 1), (3, 1)], run);
        const int every = BetweenCaptains + 1;
        if (fight < last - 1 && fight % every == captain)
            return FightShape.Captain;

        // he has no part in their turns: whoever is on both sides of him is not the same
        var captainsBefore = (fight - captain + BetweenCaptains) / every;
        return (fight + captainsBefore + turn) % 2 == 0 ? FightShape.Host : FightShape.Storm;
    }
}
