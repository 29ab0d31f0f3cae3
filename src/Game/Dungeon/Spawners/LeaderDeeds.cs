using Quendal.Abilities;

namespace Quendal.Dungeon;

/// <summary>
/// What elites are known for takes turns within a run, and what the leaders of rooms are known for also from one run to the next: whoever meets one herald
/// after the other thinks that there is nobody else. Whoever goes on with a run in the midst of a fight meets the same ones again.
/// </summary>
internal static class LeaderDeeds
{
    /// <summary>The key of the words for whoever calls others with a horn.</summary>
    private const string Horn = "elites/call_for_help";

    private const string Met = "Led by ", Count = "Leaders met", Fallen = "Fallen ", Opened = "Opened ", Strong = "Strong in ";

    private static readonly FightShape[] Openings = [FightShape.Captain, FightShape.Muster, FightShape.Chase];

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

    /// <summary>The lower, the longer ago an elite before that room was better at it than others are; 0 if none was in this run.</summary>
    public static float LastStrongIn(BonusType strength, int room) => GuaranteedRandom.LastNoted(Strong + strength) is var last && last <= room ? last : 0;

    public static void NoteStrength(BonusType strength, int room) => GuaranteedRandom.Note(Strong + strength, room + 1);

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
