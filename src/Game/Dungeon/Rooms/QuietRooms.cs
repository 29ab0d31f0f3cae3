namespace Quendal.Dungeon;

/// <summary>The rooms of this run in which nobody was to be fought, trials among crates or blades included.</summary>
internal static class QuietRooms
{
    /// <summary>So many may follow each other.</summary>
    public const int Most = 2;

    private const string Quiet = "No fight in room ";

    /// <param name="room">Its number in the run.</param>
    public static void Note(int room) => GuaranteedRandom.Note(Quiet + room);

    /// <summary>How many follow each other up to that room.</summary>
    public static int CountTo(int room)
    {
        var rooms = 0;
        while (GuaranteedRandom.WasNoted(Quiet + (room - rooms)))
            rooms++;
        return rooms;
    }
}
