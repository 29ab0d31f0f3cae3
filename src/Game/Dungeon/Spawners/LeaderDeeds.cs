namespace Quendal.Dungeon;

/// <summary>
/// What elites are known for takes turns within a run, and what the leaders of rooms are known for also from one run to the next: whoever meets one herald
/// after the other thinks that there is nobody else. Whoever goes on with a run in the midst of a fight meets the same ones again.
/// </summary>
internal static class LeaderDeeds
{
    /// <summary>The key of the words for whoever calls others with a horn.</summary>
    private const string Horn = "elites/call_for_help";

    private const string Met = "Led by ", Count = "Leaders met", Fallen = "Fallen ", Opened = "Opened ", Before = "Of the run before: ";

    private static readonly FightShape[] Openings = [FightShape.Captain, FightShape.Muster, FightShape.Chase];

    /// <summary>What elites were known for in the run that is over is not seen again at once.</summary>
    public static void BeginRun()
    {
        var counters = GuaranteedRandom.Counters;
        foreach (var known in counters.Keys.Where(static id => id.StartsWith(Before, StringComparison.Ordinal)).ToList())
            counters.Remove(known);
        foreach (var fallen in counters.Keys.Where(static id => id.StartsWith(GuaranteedRandom.OfRun + Fallen, StringComparison.Ordinal)).ToList())
            counters[Before + fallen[(fallen.LastIndexOf(' ') + 1)..]] = 1;
    }

    /// <param name="deed">The key of its words.</param>
    /// <param name="room">The index of the room that he leads.</param>
    public static void Note(string deed, int room)
    {
        if (IsOf(room, deed))
            return;
        GuaranteedRandom.Note(In(room) + deed);
        GuaranteedRandom.Counters[Met + deed] = GuaranteedRandom.Counters[Count] = GuaranteedRandom.Counters.GetValueOrDefault(Count) + 1;
    }

    /// <summary>Whether its leader was met there in this run.</summary>
    public static bool IsOf(int room, string deed) => GuaranteedRandom.WasNoted(In(room) + deed);

    /// <summary>The lower, the longer ago; 0 for what no leader has done yet.</summary>
    public static float LastMet(string deed) => GuaranteedRandom.Counters.GetValueOrDefault(Met + deed);

    /// <summary>An elite has fallen there who did so, a leader or not.</summary>
    public static void NoteFallen(string deed, int room) => GuaranteedRandom.Note($"{Fallen}{room} {deed}");

    /// <summary>
    /// In how many rooms of this run before that one such an elite has fallen; the run before this one counts for half a room. What happens in a room changes
    /// nobody who is to come there.
    /// </summary>
    public static float TimesMet(string deed, int room)
    {
        var times = GuaranteedRandom.Counters.ContainsKey(Before + deed) ? 0.5f : 0;
        for (var before = 0; before < room; before++)
            times += WasMetIn(before, deed) ? 1 : 0;
        return times;
    }

    public static bool WasMetIn(int room, string deed) => GuaranteedRandom.WasNoted($"{Fallen}{room} {deed}");

    /// <summary>
    /// How the captain of that room begins: as none has for longest, also in earlier runs. Whoever has heard a horn in this run hears no other.
    /// </summary>
    public static FightShape Opening(int room)
    {
        foreach (var noted in Openings)
            if (IsOf(room, NameOf(noted)))
                return noted;
        var opening = Openings.Where(shape => shape != FightShape.Chase || !IsHornHeard(room)).MinBy(static shape => LastMet(NameOf(shape)));
        Note(NameOf(opening), room);
        return opening;

        static string NameOf(FightShape opening) => Opened + opening;
    }

    /// <summary>Whether somebody has called others with a horn in this run before that room.</summary>
    public static bool IsHornHeard(int room) =>
        Enumerable.Range(0, room).Any(static before => WasMetIn(before, Horn) || IsOf(before, Opened + FightShape.Chase));

    private static string In(int room) => $"{Met}{room} ";
}
