using System.Text.Json;

namespace Quendal.Engine;

/// <summary>The game's own letters: a list of pen strokes, so that every weight is the same drawing made with another pen.</summary>
public sealed class Typeface
{
    private static readonly Lazy<Typeface> Own = new(() => new Typeface(ReadShipped()));

    private readonly Dictionary<int, Glyph> _glyphs = [];
    private readonly Dictionary<(int, int), float> _kerns = [];
    private readonly Dictionary<(string, float), Pen> _outlined = [];

    /// <summary>Reads a typeface as <c>assets/Type</c> has it.</summary>
    public Typeface(string json)
    {
        var written = JsonSerializer.Deserialize<Written>(json, JsonSerializerOptions.Web) ?? throw new JsonException("The typeface is empty");
        Pens = written.Pens;
        Shapes = new LetterShapes(this, written.Floors, written.Roofs, written.Square, written.Overshoot, written.Gap);
        foreach (var (name, text) in written.Glyphs)
            _glyphs[name[0]] = ReadGlyph(name[0], text);
        foreach (var pair in written.Same.Split(' '))
            _glyphs[pair[1]] = _glyphs[pair[0]];
        foreach (var text in written.Marks.Values)
            AddMarked(text);
        foreach (var words in written.Kerns.Select(line => line.Split(' ')))
            foreach (var before in words[0])
                foreach (var after in words[1])
                    _kerns[(before, after)] = Stroke.Number(words[2]);
    }

    /// <summary>Everything is written in it. It is part of the program itself, because even the message that files are missing needs letters.</summary>
    public static Typeface Shipped => Own.Value;

    public IReadOnlyDictionary<string, Pen> Pens { get; }

    /// <summary>The letters as filled outlines.</summary>
    public LetterShapes Shapes { get; }

    public bool Has(int letter) => _glyphs.ContainsKey(letter);

    /// <summary>How far the next letter stands from this one, in thousandths of the text size, without kerning.</summary>
    public float Advance(int letter, Pen pen)
    {
        var glyph = Find(letter);
        return glyph.Left + glyph.Right + pen.Space * 2 + (glyph.Strokes.Length == 0 ? 0 : glyph.Width + pen.Width);
    }

    /// <summary>The kerning of two neighbours, in thousandths of the text size; mostly 0, else mostly negative.</summary>
    public float Kern(int before, int after) => _kerns.GetValueOrDefault((Find(before).Kin, Find(after).Kin));

    /// <summary>A letter that is missing shows as a box.</summary>
    internal Glyph Find(int letter) => _glyphs.GetValueOrDefault(letter) ?? _glyphs['□'];

    internal Pen PenFor(string name, float outline)
    {
        if (_outlined.TryGetValue((name, outline), out var known))
            return known;
        var pen = Pens.TryGetValue(name, out var plain) ? plain : throw new KeyNotFoundException($"The typeface has no pen {name}");
        return _outlined[(name, outline)] = pen.Flare > 0 ? pen : pen with { Space = pen.Space + 250 * outline };
    }

    private static string ReadShipped()
    {
        using var reader = new StreamReader(typeof(Typeface).Assembly.GetManifestResourceStream("Typeface")!);
        return reader.ReadToEnd();
    }

    private Glyph ReadGlyph(int letter, string text)
    {
        var parts = text.Split('|', StringSplitOptions.TrimEntries);
        var sides = parts[0].Split(' ');
        // "&d" takes over the strokes of an earlier letter, and its width, so that a tail does not push the neighbour away
        var like = parts.Length > 1 && parts[1][0] == '&' ? _glyphs[parts[1][1]] : null;
        var strokes = parts.Skip(1).SelectMany(part => part[0] == '&' ? _glyphs[part[1]].Strokes : [Stroke.Read(part)]).ToArray();
        var width = like?.Width ?? strokes.SelectMany(stroke => stroke.Points).Select(point => point.X).DefaultIfEmpty().Max();
        return new Glyph(like?.Kin ?? letter, Stroke.Number(sides[0]), Stroke.Number(sides[1]), width, strokes);
    }

    /// <summary>"accent = pairs": each pair is a letter and what it becomes with the accent.</summary>
    private void AddMarked(string text)
    {
        var halves = text.Split('=', StringSplitOptions.TrimEntries);
        var mark = halves[0].Split('|').Select(Stroke.Read).ToArray();
        var reach = mark.Max(stroke => stroke.Points.Max(point => point.X)) + 8;
        foreach (var pair in halves[1].Split(' '))
        {
            var glyph = _glyphs[pair[0]];
            var room = reach - glyph.Width / 2; // a wide mark on a narrow letter
            _glyphs[pair[1]] = glyph with { Mark = mark, Left = Math.Max(glyph.Left, room), Right = Math.Max(glyph.Right, room) };
        }
    }

    private sealed record Written(
        float[] Floors, float[] Roofs, float Square, float Overshoot, float Gap, Dictionary<string, Pen> Pens, Dictionary<string, string> Glyphs,
        Dictionary<string, string> Marks, string Same, string[] Kerns);
}
