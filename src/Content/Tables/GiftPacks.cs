namespace Quendal.Content;

/// <summary>The product packs that a day brings.</summary>
internal static class GiftPacks
{
    /// <summary>One for each day of the daily gift's cycle.</summary>
    public static List<int> DailyLogin => [400, 401, 402, 403, 404, 405, 406];

    /// <summary>One for each chest on the track of the daily quests.</summary>
    public static List<int> DailyChests => [410, 411, 412, 413, 414];
}
