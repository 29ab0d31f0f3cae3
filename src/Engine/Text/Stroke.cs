using System.Globalization;

namespace Quendal.Engine;

/// <summary>A place of a stroke. The pen passes through points and bends round posts (control points) without touching them.</summary>
internal readonly record struct StrokePoint(float X, float Y, bool IsPost, float Pressure);

/// <summary>One movement of the pen, as written in the typeface: "*.8 0,560 165,0 330,560~ z".</summary>
internal sealed record Stroke(StrokePoint[] Points, bool IsClosed)
{
    public static Stroke Read(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        var isClosed = words.Remove("z");
        var pressure = 1f;
        if (words[0][0] == '*')
        {
            pressure = Number(words[0][1..]);
            words.RemoveAt(0);
        }
        return new Stroke([.. words.Select(word => ReadPoint(word, pressure))], isClosed);
    }

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static StrokePoint ReadPoint(string word, float pressure)
    {
        var halves = word.Split('*');
        var place = halves[0].TrimEnd('~').Split(',');
        return new StrokePoint(Number(place[0]), Number(place[1]), halves[0].EndsWith('~'), halves.Length > 1 ? Number(halves[1]) : pressure);
    }
}

/// <summary>A letter: the room at its sides, its strokes, and those of the accent above it.</summary>
/// <param name="Kin">The letter whose kerning it shares.</param>
internal sealed record Glyph(int Kin, float Left, float Right, float Width, Stroke[] Strokes, Stroke[]? Mark = null);
