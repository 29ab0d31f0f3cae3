using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The shapes of a run's fights, so that none is like the one before it, and few end with a leader. It begins with small steps, and the last room before the
/// boss rises to its leader. Between them a storm, a host, a captain and steps take turns: a room in which all are asleep is a rare gift, and no habit. Four
/// runs in a row have four orders.
/// </summary>
internal static class FightOrder
{
    /// <summary>The first of each is for every fourth fight, so no steps follow those at the beginning. No captain comes to the second room.</summary>
    private static readonly FightShape[][] Orders =
    [
        [FightShape.Steps, FightShape.Host, FightShape.Captain, FightShape.Storm],
        [FightShape.Steps, FightShape.Host, FightShape.Storm, FightShape.Captain],
        [FightShape.Steps, FightShape.Storm, FightShape.Captain, FightShape.Host],
        [FightShape.Steps, FightShape.Storm, FightShape.Host, FightShape.Captain],
    ];

    /// <param name="fight">How many fights lie before it in its run.</param>
    /// <param name="last">The same for the last one before the boss. No captain comes right before that: it has a leader, too.</param>
    public static FightShape Of(int fight, int last, int run)
    {
        if (fight <= 0 || fight >= last)
            return fight <= 0 ? FightShape.Steps : FightShape.Rising;
        var order = RunTurn.Face(Orders, run);
        var shape = order[fight % order.Length];
        return shape == FightShape.Captain && fight == last - 1 ? order[(fight + 1) % order.Length] : shape;
    }
}
