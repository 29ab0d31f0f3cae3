using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A text on its way to the screen: measured exactly, broken into lines, shrunk where a word is too long, aligned. It reuses its buffers, so a number that
/// changes in every frame allocates nothing.
/// </summary>
internal sealed class TextLines
{
    private const float SmallestShare = 0.4f;

    private static readonly Stack<Color> Colors = new();

    private Written[] written = [];
    private Letter[] letters = [];
    private int writtenCount, letterCount;

    // all for a text size of 1
    private float widestLine, widestWord;
    private float size, lineHeight;

    public ReadOnlySpan<Letter> Letters => letters.AsSpan(0, letterCount);

    /// <summary>The size of the letters after shrinking, in units.</summary>
    public float LetterSize { get; private set; }

    /// <summary>Width without any line break that the text does not ask for.</summary>
    public float Width => widestLine * size;

    /// <summary>The longest word: narrower, and the letters shrink.</summary>
    public float LeastWidth => widestWord * size;

    public void Read(string text, Font font)
    {
        (size, lineHeight) = (font.Size, font.LineHeight);
        (writtenCount, widestLine, widestWord) = (0, 0, 0);
        var (face, pen) = (Typeface.Shipped, font.Pen);
        var (before, line, word, space) = (0, 0f, 0f, 0f);
        Colors.Clear();
        var markup = new Markup(text, Colors);
        while (markup.Next(out var letter))
        {
            if (writtenCount == written.Length)
                Array.Resize(ref written, Math.Max(text.Length, written.Length * 2));
            if (letter == '\n')
            {
                written[writtenCount++] = new Written(letter, 0, 0, CanBreak: true, null);
                (before, line, word, space) = (0, 0, 0, 0);
                continue;
            }
            var own = face.Advance(letter, pen);
            var room = font.Steady && letter is >= '0' and <= '9' ? face.Advance('0', pen) : own;
            var closer = before == 0 ? 0 : face.Kern(before, letter);
            var advance = (room + closer) / 1000;
            var canBreak = letter == ' ' && !markup.IsUnbroken;
            written[writtenCount++] = new Written(letter, advance, (closer + (room - own) / 2) / 1000, canBreak, markup.Tint);
            before = letter;
            if (canBreak)
            {
                space += advance;
                word = 0;
                continue;
            }
            line += space + advance;
            word += advance;
            space = 0;
            (widestLine, widestWord) = (MathF.Max(widestLine, line), MathF.Max(widestWord, word));
        }
    }

    public float HeightFor(float width)
    {
        if (writtenCount == 0)
            return 0;
        var share = ShareFor(width);
        return CountLines(width / (size * share)) * lineHeight * share;
    }

    /// <summary>Puts every letter into its place. <paramref name="shrink"/> makes the letters smaller until the whole text fits, not only each word.</summary>
    public void Place(Rect room, Align align, bool shrink)
    {
        letterCount = 0;
        if (writtenCount == 0)
            return;
        var share = ShareFor(room.Width);
        var lines = CountLines(room.Width / (size * share));
        while (shrink && lines * lineHeight * share > room.Height + 0.01f && share > SmallestShare)
        {
            share *= 0.95f;
            lines = CountLines(room.Width / (size * share));
        }
        LetterSize = size * share;
        if (letters.Length < writtenCount)
            letters = new Letter[written.Length];
        var free = align.Share();
        var height = lines * lineHeight * share;
        // capitals and digits stand in the middle of their line
        var baseline = room.Y + (room.Height - height) * free.Y + height - lineHeight * share / 2 - 0.36f * LetterSize;
        for (var start = 0; start <= writtenCount; baseline -= lineHeight * share)
        {
            var (end, next, width) = Line(start, room.Width / LetterSize);
            var x = room.X + (room.Width - width * LetterSize) * free.X;
            for (var i = start; i < end; i++)
            {
                var letter = written[i];
                if (letter.Char != ' ')
                    letters[letterCount++] = new Letter(letter.Char, new Vector2(x + letter.Shift * LetterSize, baseline), letter.Color);
                x += letter.Advance * LetterSize;
            }
            start = next;
        }
    }

    private float ShareFor(float width) => widestWord * size <= width || widestWord == 0 ? 1 : MathF.Max(width / (widestWord * size), SmallestShare);

    private int CountLines(float width)
    {
        var lines = 0;
        for (var start = 0; start <= writtenCount; start = Line(start, width).Next)
            lines++;
        return lines;
    }

    /// <summary>The line that begins there: where it ends, where the next one begins, and its width. After the last line, Next lies beyond the text.</summary>
    private (int End, int Next, float Width) Line(int start, float width)
    {
        // what was measured must fit again, whatever was rounded on the way
        width += 0.001f;
        var (x, breakAt, widthAtBreak) = (0f, -1, 0f);
        for (var i = start; i < writtenCount; i++)
        {
            var letter = written[i];
            if (letter.Char == '\n')
                return (i, i + 1, x);
            if (letter.CanBreak && (i == start || !written[i - 1].CanBreak))
                (breakAt, widthAtBreak) = (i, x);
            x += letter.Advance;
            if (letter.CanBreak || x <= width || breakAt < 0)
                continue;
            var next = breakAt;
            while (written[next].CanBreak && written[next].Char == ' ')
                next++;
            return (breakAt, next, widthAtBreak);
        }
        return (writtenCount, writtenCount + 1, x);
    }

    /// <param name="Shift">How far the letter stands from where its room begins.</param>
    private readonly record struct Written(int Char, float Advance, float Shift, bool CanBreak, Color? Color);
}
