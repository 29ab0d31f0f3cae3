namespace Quendal.Dungeon;

/// <summary>
/// What the leaders of rooms are known for takes turns, also from one run to the next: whoever meets one herald after the other thinks that there is nobody
/// else. Whoever goes on with a run in the midst of a fight meets the same one again.
/// </summary>
internal static class LeaderDeeds
{
    private const string Met = "Led by ", Count = "Leaders met";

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

    private static string In(int room) => $"{Met}{room} ";
}
