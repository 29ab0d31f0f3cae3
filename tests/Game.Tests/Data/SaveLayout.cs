namespace Game.Tests.Data;

/// <summary>The save format written down once more, apart from the code that reads and writes it: what each version holds, in order.</summary>
internal static class SaveLayout
{
    public const long Date = 638_000_000_000_000_000;

    /// <summary>A save with something in every place, as a game of that version would have written it.</summary>
    public static byte[] Block(int version)
    {
        var bytes = new MemoryStream();
        using var to = new BinaryWriter(bytes);
        to.Write(version);
        From(37, Date); // created
        From(0, 1, 77); // unlocked products
        From(0, 2, 1, 500, 2, 30); // counts of products
        From(0, Date + 1); // daily login
        From(1, 6);
        From(0, 3); // hero
        From(24, 1, 3, 2); // skins
        From(0, Date + 2); // magic chest
        From(2, 4321, 12); // experience, level
        if (Flag(4)) // daily quests
        {
            QuestSystem(1);
            From(4, Date + 3);
        }

        From(5, true);
        Run();
        From(6, 1, 4, 2); // perks
        From(7, 5); // dungeon
        From(30, 1, 2, 5, 6); // difficulty, dungeon of each
        From(7, 1, 5, 2, 9, 8); // progress: rooms
        From(46, 1, 7); // waves
        From(18, 1, 3); // times finished
        From(41, 1, 1000, 2, Date + 4); // entries
        From(10, 2, 11, 12); // hints
        From(14, 1, 1001001, 1, 12, 3); // inventory
        From(14, 1, 64, 1001, 1, 5, 100); // worn: left ring
        From(15, 1, "offer.Gift", Date + 5, Date + 6, Date + 7, 1, 2, 3, 4);
        From(26, Date + 8, Date + 9, 5);
        if (Flag(16))
            QuestSystem(0); // of dungeons
        if (Flag(21)) // tutorial
        {
            From(21, 9);
            From(23, true, false, true, false, true);
        }

        if (Flag(25))
            From(25, 1, 90, 2, 0, 1, Date + 10); // daily chests
        From(28, 1, 1005, 0.5f, 2); // drop boosts
        From(29, 1, "Spanw_Elite", 0.25f); // chances in waiting
        if (Flag(31)) // daily shop
            From(31, 1, 2, Date + 11, 2, 2, 40, 1001, 1, 3, true, -1, 0, 13, 20, 0, false);
        if (Flag(32)) // season
            From(32, 3, 8, false, 250, 5ul, 1ul << 40, 0ul, 1, "Season_pass");
        From(34, 1, 21, 4); // talents
        From(35, 2); // sorting
        From(36, 1.5f); // adaptive difficulty
        From(37, 1, "ČAJ"); // codes
        From(38, 3, Date + 12, 2, 5); // rating
        From(39, 1, 100, 1, 0, Date + 13, Date + 14, true); // boosters
        From(43, 1, 1, 3, 2, 1, Date + 15, 1, 50, 7, 1012, 25, 1, 2, 5); // shops of dungeons
        From(45, Date + 16); // news
        From(47, Date + 17, 4, 1); // ladder of adverts
        return bytes.ToArray();

        void From(int since, params object[] values)
        {
            if (version >= since)
                foreach (var value in values)
                    to.Write((dynamic)value);
        }

        bool Flag(int since)
        {
            From(Math.Max(since, 40), true);
            return version >= since;
        }

        void QuestSystem(int ownVersion)
        {
            From(25, ownVersion);
            From(0, 1, 1002, 4, 1, 1, 7, 2, 8, 9); // active with count and state, completed, claimed
        }

        void Run()
        {
            From(5, 42, 2, 6_000_000_000L); // seed, dungeon, room
            From(46, 2); // wave
            From(5, 1, 80f, 55); // difficulty, health, experience
            From(46, 4); // level
            From(5, true);
            From(34, true);
            From(5, false, 1, 2003, 1); // second life, power-ups
            From(5, 1, 101, 30); // bag
            From(27, 2);
            From(8, 60, 3, 2, 4, 9); // corruption, slots, curses
            From(9, [1, .. Enumerable.Range(1, 22).Cast<object>()]); // counters
            From(11, 43);
            From(12, 44);
            From(13, 45);
            From(17, 1, 2, 3, 4, 5);
            From(19, 6);
            From(20, 7);
            From(33, 10f, 20f);
            From(44, 1, 1, 0); // boosters
        }
    }
}
