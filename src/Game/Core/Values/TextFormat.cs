using System.Globalization;
using System.Text;

namespace Quendal.Core;

/// <summary>
/// Numbers as the short texts on screens. Their units stand in the sheet of texts, each under what it looks like in English: "{0}%", "{0}h".
/// </summary>
internal static class TextFormat
{
    private static readonly (int Value, string Digits)[] RomanDigits =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    private static Choice? _choice;

    /// <summary>That of the player's machine, or of the game's language where the typeface lacks its letters or its calendar the empty date.</summary>
    public static CultureInfo Culture
    {
        get
        {
            var (machine, language) = (CultureInfo.CurrentCulture, Localization.CurrentLanguage);
            if (_choice is not { } choice || choice.Machine != machine || choice.Language != language)
                _choice = choice = new Choice(machine, language, CanWrite(machine) ? machine : CultureInfo.GetCultureInfo(language));
            return choice.Culture;
        }
    }

    /// <summary>
    /// A countdown in at most two units: "2d 5h", "3h 12m", "4m 30s", "45s". The smaller of days with hours and hours with minutes is rounded up,
    /// so that a countdown never promises less time than is left.
    /// </summary>
    public static string TimeSpan(float seconds, TimeSpanFormat entries)
    {
        var span = System.TimeSpan.FromMilliseconds((long)Math.Round(seconds * 1000.0, MidpointRounding.ToEven));

        if (entries.HasFlag(TimeSpanFormat.Days) && span.TotalDays > 1)
        {
            if (span is { Hours: 0, Minutes: 0 })
                return Days(span.Days);
            return span.Hours < 23 ? $"{Days(span.Days)} {Hours(span.Hours + 1)}" : Days(span.Days + 1);
        }

        if (entries.HasFlag(TimeSpanFormat.Hours) && span.TotalHours > 1)
        {
            var hours = (int)span.TotalHours;
            if (span is { Minutes: 0, Seconds: 0 })
                return Hours(hours);
            return span.Minutes < 59 ? $"{Hours(hours)} {Minutes(span.Minutes + 1)}" : Hours(hours + 1);
        }

        return span.TotalMinutes > 1 ? $"{Minutes((int)span.TotalMinutes)} {Seconds(span.Seconds)}" : Seconds((int)span.TotalSeconds);
    }

    /// <summary>Date and time of day, as the player's clock shows them.</summary>
    public static string Moment(DateTime utc) => Clock.ToLocal(utc).ToString("g", Culture);

    /// <summary>As the player's clock shows it.</summary>
    public static string TimeOfDay(DateTime utc) => Clock.ToLocal(utc).ToString("t", Culture);

    public static string Day(DateTime date) => date.ToString("d", Culture);

    public static string Number(int number) => number.ToString(Culture);

    public static string Number(float number) => number.ToString(Culture);

    /// <summary>Grouped as in the game's own language, for sums that stand beside its words. Counts on widgets are written without groups.</summary>
    public static string Amount(int number) => number.ToString("N0", CultureInfo.GetCultureInfo(Localization.CurrentLanguage));

    /// <summary>Grouped, with exactly <paramref name="digits"/> decimals.</summary>
    public static string Number(float number, int digits) => number.ToString($"N{digits}", Culture);

    /// <summary>How often something happens in a second.</summary>
    public static string Pace(float times) => Measure("{0}/s", Number(MathF.Round(times, 1)));

    /// <summary>0.256 with one decimal place is "25.6%".</summary>
    public static string Percent(float number, int decimalPlaces) => Measure("{0}%", Number(number * 100, decimalPlaces));

    /// <summary>Empty for zero and below.</summary>
    public static string RomanNumber(int number)
    {
        var text = new StringBuilder();
        foreach (var (value, digits) in RomanDigits)
            for (; number >= value; number -= value)
                text.Append(digits);
        return text.ToString();
    }

    private static string Days(int number) => Measure("{0}d", Number(number));

    private static string Hours(int number) => Measure("{0}h", Number(number));

    private static string Minutes(int number) => Measure("{0}m", Number(number));

    private static string Seconds(int number) => Measure("{0}s", Number(number));

    private static string Measure(string unit, string number) => Localization.Get(unit).Replace("{0}", number);

    /// <summary>Tries a date in each month, before and after noon, and a number with all its signs.</summary>
    private static bool CanWrite(CultureInfo culture) =>
        culture.Calendar.MinSupportedDateTime == DateTime.MinValue
        && Enumerable.Range(0, 12).Select(i => new DateTime(2000, i + 1, 1, 2 * i, 0, 0).ToString("g", culture)).Append((-1234.5f).ToString("N1", culture))
            .All(text => text.All(letter => Typeface.Shipped.Has(letter)));

    private sealed record Choice(CultureInfo Machine, string Language, CultureInfo Culture);
}
