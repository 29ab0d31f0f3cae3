using Quendal.Data;

namespace Playing;

/// <summary>How full the fights of the campaign are, in runs of a hero whose wounds close at once.</summary>
internal static class Census
{
    private const int Difficulties = 3, Heroes = 3;

    /// <summary>Any 18 seeds in a row cover each dungeon on Easy, Medium and Hard.</summary>
    public static string Run(int seed)
    {
        var (dungeon, round) = (seed % Campaign.Dungeons, seed / Campaign.Dungeons);
        using var session = new Session(seed, Past.Beginner, () => Campaign.NewPlayer());
        session.Until(() => Outing.CanBegin);
        new Outing(1 + dungeon, (GameDifficulty)(round % Difficulties), Hero: 1 + (round / Difficulties + seed) % Heroes).Begin();
        return $"{RunStory.Watch(session, isTireless: true)}";
    }
}
