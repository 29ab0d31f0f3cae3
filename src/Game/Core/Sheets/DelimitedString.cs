namespace Quendal.Core;

/// <summary>Texts joined by commas; "/" makes the next character an ordinary one.</summary>
internal static class DelimitedString
{
    public const char DelimiterChar = ',', EscapeChar = '/';
    public const string DelimiterString = ",", EscapeString = "/";

    /// <summary>An empty source has no cells at all, a comma at the end has an empty one behind it.</summary>
    public static List<string> Split(string source)
    {
        List<string> cells = [];
        if (source.Length == 0)
            return cells;

        var start = 0;
        for (var i = 0; i < source.Length; i++)
        {
            if (source[i] == EscapeChar)
                i++;
            else if (source[i] == DelimiterChar)
            {
                cells.Add(UnEscapeString(source[start..i]));
                start = i + 1;
            }
        }

        cells.Add(UnEscapeString(source[start..]));
        return cells;
    }

    public static string Join(IEnumerable<string> strings) => string.Join(DelimiterChar, strings.Select(Escape));

    public static string UnEscapeString(string src) =>
        src.Replace(EscapeString + DelimiterString, DelimiterString).Replace(EscapeString + EscapeString, EscapeString);

    private static string Escape(string text) =>
        text.Replace(EscapeString, EscapeString + EscapeString).Replace(DelimiterString, EscapeString + DelimiterString);
}
