namespace Quendal.Dungeon;

/// <summary>
/// What elites are known for takes turns within a run, and what the leaders of rooms are known for also from one run to the next: whoever meets one herald
/// after the other thinks that there is nobody else. Whoever goes on with a run in the midst of a fight meets the same ones again.
/// </summary>
internal static class LeaderDeeds
{
    private const string Met = "Led by ", Count = "Leaders met", Fallen = "Fallen ";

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

    /// <summary>In how many rooms of this run before that one such an elite has fallen. What happens in a room changes nobody who is to come there.</summary>
    public static int TimesMet(string deed, int room)
    {
        var times = 0;
        for (var before = 0; before < room; before++)
            times += WasMetIn(before, deed) ? 1 : 0;
        return times;
    }

    public static bool WasMetIn(int room, string deed) => GuaranteedRandom.WasNoted($"{Fallen}{room} {deed}");

    private static string In(int room) => $"{Met}{room} ";
}
