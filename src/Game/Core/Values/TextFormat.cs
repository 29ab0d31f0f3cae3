using System.Globalization;
using System.Text;

namespace Quendal.Core;

/// <summary>Numbers as the short texts on screens, in the number format of the player's machine.</summary>
internal static class TextFormat
{
    private static readonly (int Value, string Digits)[] RomanDigits =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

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
                return $"{span.Days}d";
            return span.Hours < 23 ? $"{span.Days}d {span.Hours + 1}h" : $"{span.Days + 1}d";
        }

        if (entries.HasFlag(TimeSpanFormat.Hours) && span.TotalHours > 1)
        {
            var hours = (int)span.TotalHours;
            if (span is { Minutes: 0, Seconds: 0 })
                return $"{hours}h";
            return span.Minutes < 59 ? $"{hours}h {span.Minutes + 1}m" : $"{hours + 1}h";
        }

        return span.TotalMinutes > 1 ? $"{(int)span.TotalMinutes}m {span.Seconds}s" : $"{(int)span.TotalSeconds}s";
    }

    /// <summary>Date and time of day, as the player's clock shows them.</summary>
    public static string Moment(DateTime utc) => Clock.ToLocal(utc).ToString("g", CultureInfo.CurrentCulture);

    public static string Day(DateTime date) => date.ToString("d", CultureInfo.CurrentCulture);

    public static string Number(int number) => number.ToString(CultureInfo.CurrentCulture);

    public static string Number(float number) => number.ToString(CultureInfo.CurrentCulture);

    /// <summary>Grouped, with exactly <paramref name="digits"/> decimals.</summary>
    public static string Number(float number, int digits) => number.ToString($"N{digits}", CultureInfo.CurrentCulture);

    /// <summary>0.256 with one decimal place is "25.6%".</summary>
    public static string Percent(float number, int decimalPlaces) => Number(number * 100, decimalPlaces) + "%";

    /// <summary>Empty for zero and below.</summary>
    public static string RomanNumber(int number)
    {
        var text = new StringBuilder();
        foreach (var (value, digits) in RomanDigits)
            for (; number >= value; number -= value)
                text.Append(digits);
        return text.ToString();
    }
}
