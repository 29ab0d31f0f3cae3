using Playing;
using Quendal.Data;

namespace Tour;

/// <summary>The hero and the difficulty that the command line asks for. They replace each run's own, and the pictures go to a folder of theirs.</summary>
internal static class Choice
{
    private static int? hero;
    private static GameDifficulty? difficulty;

    public static bool IsMade => (hero, difficulty) != (null, null);

    /// <summary>Takes its options out of the arguments. False when one has a wrong value.</summary>
    public static bool Read(List<string> arguments)
    {
        if (Take(arguments, "--hero") is { } number)
            hero = int.TryParse(number, out var id) && id is >= 1 and <= 3 ? id : 0;
        if (Take(arguments, "--difficulty") is { } name)
            difficulty = Enum.TryParse<GameDifficulty>(name, ignoreCase: true, out var known) && Enum.IsDefined(known) ? known : GameDifficulty.None;
        return hero != 0 && difficulty != GameDifficulty.None;
    }

    public static Outing Of(Outing outing) => outing with { Hero = hero ?? outing.Hero, Difficulty = difficulty ?? outing.Difficulty };

    public static string PathOf(string picture)
    {
        string[] choice = [hero is null ? "" : $"hero{hero}", difficulty is null ? "" : $"{difficulty}".ToLowerInvariant()];
        return Path.Combine("out", "tour", string.Join('-', choice.Where(part => part != "")), $"{picture}.png");
    }

    private static string? Take(List<string> arguments, string option)
    {
        var place = arguments.IndexOf(option);
        if (place < 0)
            return null;
        var value = arguments.ElementAtOrDefault(place + 1) ?? "";
        arguments.RemoveRange(place, Math.Min(2, arguments.Count - place));
        return value;
    }
}
