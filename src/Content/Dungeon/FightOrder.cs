using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The shapes of a run's fights, so that none is like the one before it, and few end with a leader. It begins with small steps, and the last room before the
/// boss rises to its leader. Between them each shape comes once before any comes again: a room in which all are asleep is a rare gift, and no habit. Four runs
/// in a row have four orders.
/// </summary>
internal static class FightOrder
{
    /// <summary>
    /// A leader comes to the third and the fifth, in the last order to the second and the fifth, and never to two rooms in a row. Only one of a run is there
    /// from the beginning, a captain: how he begins takes turns (<see cref="LeaderDeeds.Opening"/>). The second fight is met most often, so it is another in
    /// each order. Longer runs begin again after the eighth.
    /// </summary>
    private static readonly FightShape[][] Orders =
    [
        Order(FightShape.Feud, FightShape.Rising, FightShape.Host, FightShape.Captain, FightShape.Storm, again: FightShape.Feud),
        Order(FightShape.Host, FightShape.Captain, FightShape.Storm, FightShape.Rising, FightShape.Feud, again: FightShape.Host),
        Order(FightShape.Storm, FightShape.Rising, FightShape.Feud, FightShape.Captain, FightShape.Host, again: FightShape.Feud),
        Order(FightShape.Captain, FightShape.Storm, FightShape.Host, FightShape.Rising, FightShape.Feud, again: FightShape.Host),
    ];

    /// <param name="fight">How many fights lie before it in its run.</param>
    /// <param name="last">The same for the last one before the boss. Nobody leads the one right before that: it has a leader, too.</param>
    public static FightShape Of(int fight, int last, int run)
    {
        if (fight <= 0 || fight >= last)
            return fight <= 0 ? FightShape.Steps : FightShape.Rising;
        var order = RunTurn.Face(Orders, run);
        var shape = order[fight % order.Length];
        return shape is FightShape.Captain or FightShape.Rising && fight == last - 1 ? order[(fight + 1) % order.Length] : shape;
    }

    /// <summary>
    /// No two fights in a row have a leader: after one who is known for something, the next room is known by its company. A run's first steps leave him to the
    /// fight after them, if that has one.
    /// </summary>
    public static bool IsLed(int fight, int last, int run) => Of(fight, last, run) switch
    {
        FightShape.Rising or FightShape.Captain => true,
        FightShape.Steps => !IsLed(fight + 1, last, run),
        _ => false,
    };

    /// <summary>After a fight with a leader it is somebody far off who is sought: so never in two fights in a row, nor beside a leader.</summary>
    public static bool HasPost(int fight, int last, int run) => fight > 0 && IsLed(fight - 1, last, run) && !IsLed(fight, last, run);

    private static FightShape[] Order(FightShape second, FightShape third, FightShape fourth, FightShape fifth, FightShape sixth, FightShape again) =>
        [FightShape.Steps, second, third, fourth, fifth, sixth, FightShape.Steps, again];
}
