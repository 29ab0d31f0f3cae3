/*
 * Checks the texts TextFormat makes of durations, amounts, Roman numbers, percentages and plain
 * numbers. Two settings meet here: the machine's culture and the language of the game, which tests
 * set separately to show which of them decides what.
 */
using System.Globalization;
using Quendal.Core;

namespace Game.Tests.Core;

public class TextFormatTests
{
    /// <summary>
    /// A unit takes over only above its full length: 86400 is still 24h. Hours or minutes in second
    /// place show one more than the whole ones left: 90000 is a day and one hour, shown as 1d 2h.
    /// With none left they are dropped, and a full count carries over: 169200 is 47 hours, shown as
    /// 2d.
    /// </summary>
    [Theory]
    [InlineData(86400, 15, "24h")]
    [InlineData(90000, 15, "1d 2h")]
    [InlineData(169200, 15, "2d")]
    [InlineData(172820, 15, "2d")]
    [InlineData(190800, 15, "2d 6h")]
    [InlineData(3600, 15, "60m 0s")]
    [InlineData(3660, 15, "1h 2m")]
    [InlineData(7200, 15, "2h")]
    [InlineData(7140, 15, "2h")]
    [InlineData(180120, 14, "50h 3m")]
    [InlineData(7510, 8, "125m 10s")]
    [InlineData(60, 15, "60s")]
    [InlineData(60.0001f, 15, "60s")]
    [InlineData(61, 15, "1m 1s")]
    [InlineData(59.4f, 8, "59s")]
    [InlineData(0, 15, "0s")]
    public void Durations(float seconds, int entries, string text) => Assert.Equal(text, TextFormat.TimeSpan(seconds, (TimeSpanFormat)entries));

    [Theory]
    [InlineData("en", "98,765,432")]
    [InlineData("de", "98.765.432")]
    [InlineData("cs", "98\u00a0765\u00a0432")]
    public void Amounts_follow_the_game_s_language(string language, string text)
    {
        using var host = new TestHost();
        Localization.AddLanguage(language, []);
        Localization.SetLanguage(language);
        Assert.Equal(text, TextFormat.Amount(98_765_432));
    }

    [Theory]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(4, "IV")]
    [InlineData(0, "")]
    [InlineData(-3, "")]
    public void Roman_numbers(int number, string text) => Assert.Equal(text, TextFormat.RomanNumber(number));

    /// <summary>
    /// The decimal sign follows the machine, while the space before the percent sign and the
    /// letters of the units follow the language.
    /// </summary>
    [Theory]
    [InlineData("en", "de-DE", "25,6%", "1,2", "2d 5h")]
    [InlineData("de", "en-US", "25.6 %", "1.2", "2 T 5 Std")]
    [InlineData("ru", "ar-SA", "25,6 %", "1,2", "2 д 5 ч")]
    [InlineData("it", "it-CH", "25.6%", "1.2", "2 g 5 h")]
    public void Numbers_are_the_machine_s_and_their_units_the_game_s(string language, string machine, string percent, string number, string duration)
    {
        using var host = new TestHost();
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(machine);
        World.Add(new SceneObject()).Add<AppSettings>();
        new Spreadsheet().GetSheetsDataFromLocalStorage("Texts", PrepareLocalization.Load, null);
        Localization.SetLanguage(language);
        string[] texts = [TextFormat.Percent(0.256f, 1), TextFormat.Number(1.2f), TextFormat.TimeSpan(2 * 86400 + 4 * 3600 + 60, (TimeSpanFormat)15)];
        // Restored before the assertion, so that a mismatch does not leave the foreign culture
        // set.
        CultureInfo.CurrentCulture = before;
        // No-break spaces are turned into plain ones to keep the expected texts readable.
        Assert.Equal([percent, number, duration], texts.Select(text => text.Replace('\u00a0', ' ')));
    }

    [Fact]
    public void Numbers_follow_the_machine()
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("en-GB");
        Assert.Equal("25.6%", TextFormat.Percent(0.256f, 1));
        Assert.Equal("12,345.0", TextFormat.Number(12345, 1));
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        Assert.Equal("12.345,0", TextFormat.Number(12345f, 1));
        Assert.Equal("1,5", TextFormat.Number(1.5f));
        CultureInfo.CurrentCulture = before;
    }
}
