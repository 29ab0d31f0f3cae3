using Playing;
using Quendal.Data;

namespace Tour;

/// <summary>The hero, difficulty and power-up that the command line asks for. They replace each run's own, and the pictures go to a folder of theirs.</summary>
internal static class Choice
{
    private static int? _hero, _powerUp;
    private static GameDifficulty? _difficulty;

    public static bool IsMade => (_hero, _difficulty, _powerUp) != (null, null, null);

    /// <summary>Takes its options out of the arguments. False when one has a wrong value.</summary>
    public static bool Read(List<string> arguments)
    {
        if (Take(arguments, "--hero") is { } number)
            _hero = int.TryParse(number, out var id) && id is >= 1 and <= 3 ? id : 0;
        if (Take(arguments, "--difficulty") is { } name)
            _difficulty = Enum.TryParse<GameDifficulty>(name, ignoreCase: true, out var known) && Enum.IsDefined(known) ? known : GameDifficulty.None;
        if (Take(arguments, "--powerup") is { } key)
            _powerUp = int.TryParse(key, out var id) ? id : 0;
        return _hero != 0 && _difficulty != GameDifficulty.None && _powerUp != 0;
    }

    public static Outing Of(Outing outing) =>
        outing with { Hero = _hero ?? outing.Hero, Difficulty = _difficulty ?? outing.Difficulty, PowerUp = _powerUp ?? outing.PowerUp };

    public static string PathOf(string picture)
    {
        string[] choice =
        [
            _hero is null ? "" : $"hero{_hero}", _difficulty is null ? "" : $"{_difficulty}".ToLowerInvariant(), _powerUp is null ? "" : $"powerup{_powerUp}",
        ];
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
