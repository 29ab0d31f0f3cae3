using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A text on its way to the screen: measured exactly, broken into lines, shrunk where a word is too long, aligned. It reuses its buffers, so a number that
/// changes in every frame allocates nothing.
/// </summary>
internal sealed class TextLines
{
    private const float SmallestShare = 0.4f;
    private const int LongestUnit = 3;

    /// <summary>By so much letters grow at most in a small window, and how far the lines are then apart, as a part of their size.</summary>
    private const float MostGrowth = 1.4f, TightLine = 1.2f;

    private static readonly Stack<Color> Colors = new();

    private Written[] _written = [];
    private Letter[] _letters = [];
    private int _writtenCount, _letterCount;

    // all for a text size of 1
    private float _widestLine, _widestWord;
    private float _size;
    private bool _breaksWords;

    /// <summary>What is asked for. In a small window the letters may be larger than that.</summary>
    private (float Size, float Line) _own;

    public ReadOnlySpan<Letter> Letters => _letters.AsSpan(0, _letterCount);

    /// <summary>The size of the letters after shrinking, in units.</summary>
    public float LetterSize { get; private set; }

    /// <summary>Width without any line break that the text does not ask for.</summary>
    public float Width => _widestLine * _size;

    /// <summary>The longest word: narrower, and the letters shrink.</summary>
    public float LeastWidth => _widestWord * _own.Size;

    /// <param name="least">Smaller letters grow to that size, if there is room for it.</param>
    public void Read(string text, Font font, bool breaksWords = false, float least = 0)
    {
        (_own, _size, _breaksWords) = ((font.Size, font.LineHeight), Math.Clamp(least, font.Size, font.Size * MostGrowth), breaksWords);
        (_writtenCount, _widestLine, _widestWord) = (0, 0, 0);
        var (face, pen) = (Typeface.Shipped, font.Pen);
        var (before, line, word, space) = (0, 0f, 0f, 0f);
        Colors.Clear();
        var markup = new Markup(text, Colors);
        while (markup.Next(out var letter))
        {
            if (_writtenCount == _written.Length)
                Array.Resize(ref _written, Math.Max(text.Length, _written.Length * 2));
            if (letter == '\n')
            {
                _written[_writtenCount++] = new Written(letter, 0, 0, CanBreak: true, null);
                (before, line, word, space) = (0, 0, 0, 0);
                continue;
            }
            var own = face.Advance(letter, pen);
            var room = font.Steady && letter is >= '0' and <= '9' ? face.Advance('0', pen) : own;
            var closer = before == 0 ? 0 : face.Kern(before, letter);
            var advance = (room + closer) / 1000;
            var canBreak = letter == ' ' && !markup.IsUnbroken;
            _written[_writtenCount++] = new Written(letter, advance, (closer + (room - own) / 2) / 1000, canBreak, markup.Tint);
            before = letter;
            if (canBreak)
            {
                space += advance;
                word = 0;
                continue;
            }
            line += space + advance;
            word = breaksWords ? advance : word + advance;
            space = 0;
            (_widestLine, _widestWord) = (MathF.Max(_widestLine, line), MathF.Max(_widestWord, word));
        }
    }

    public float HeightFor(float width)
    {
        if (_writtenCount == 0)
            return 0;
        var share = ShareFor(width);
        return CountLines(width / (_size * share)) * LineHeight(share);
    }

    /// <summary>Puts every letter into its place. <paramref name="shrink"/> makes the letters smaller until the whole text fits, not only each word.</summary>
    public void Place(Rect room, Align align, bool shrink)
    {
        _letterCount = 0;
        if (_writtenCount == 0)
            return;
        var share = ShareFor(room.Width);
        var lines = CountLines(room.Width / (_size * share));
        var ownShare = _own.Size / _size;
        while (HeightOf(lines, share) > room.Height + 0.01f && share > (shrink ? SmallestShare : ownShare))
        {
            share = share > ownShare ? MathF.Max(share * 0.95f, ownShare) : share * 0.95f;
            lines = CountLines(room.Width / (_size * share));
        }
        LetterSize = _size * share;
        if (_letters.Length < _writtenCount)
            _letters = new Letter[_written.Length];
        var free = align.Share();
        var width = room.Width / LetterSize;
        if (free.X == 0.5f && lines > 1 && !_breaksWords)
            width = Balance(width, lines);
        var line = LineHeight(share);
        var height = lines * line;
        // capitals and digits stand in the middle of their line
        var baseline = room.Y + (room.Height - height) * free.Y + height - line / 2 - 0.36f * LetterSize;
        for (var start = 0; start <= _writtenCount; baseline -= line)
        {
            var (end, next, taken) = Line(start, width);
            var x = room.X + (room.Width - taken * LetterSize) * free.X;
            for (var i = start; i < end; i++)
            {
                var letter = _written[i];
                if (letter.Char != ' ')
                    _letters[_letterCount++] = new Letter(letter.Char, new Vector2(x + letter.Shift * LetterSize, baseline), letter.Color);
                x += letter.Advance * LetterSize;
            }
            start = next;
        }
    }

    /// <summary>What has grown needs no room above its first line and below its last.</summary>
    private float HeightOf(int lines, float share) =>
        _size * share > _own.Size ? (lines - 1) * LineHeight(share) + _size * share : lines * LineHeight(share);

    /// <summary>Letters that have grown use up the room between their lines first.</summary>
    private float LineHeight(float share)
    {
        var (size, part) = (_size * share, _own.Line / _own.Size);
        return size <= _own.Size ? size * part : MathF.Max(_own.Line, size * MathF.Min(part, TightLine));
    }

    private float ShareFor(float width) => _widestWord * _size <= width || _widestWord == 0 ? 1 : MathF.Max(width / (_widestWord * _size), SmallestShare);

    private int CountLines(float width)
    {
        var lines = 0;
        for (var start = 0; start <= _writtenCount; start = Line(start, width).Next)
            lines++;
        return lines;
    }

    /// <summary>The least width for so many lines. They are then about equally long, and no last word stands alone below a full line.</summary>
    private float Balance(float width, int lines)
    {
        var least = MathF.Min(_widestWord, width);
        for (var step = 0; step < 8; step++)
        {
            var middle = (least + width) / 2;
            if (CountLines(middle) == lines)
                width = middle;
            else
                least = middle;
        }
        return width;
    }

    /// <summary>The line that begins there: where it ends, where the next one begins, and its width. After the last line, Next lies beyond the text.</summary>
    private (int End, int Next, float Width) Line(int start, float width)
    {
        // what was measured must fit again, whatever was rounded on the way
        width += 0.001f;
        var (x, breakAt, widthAtBreak) = (0f, -1, 0f);
        for (var i = start; i < _writtenCount; i++)
        {
            var letter = _written[i];
            if (letter.Char == '\n')
                return (i, i + 1, x);
            if (letter.CanBreak && (i == start || !_written[i - 1].CanBreak) && (breakAt < 0 || !Ties(i)))
                (breakAt, widthAtBreak) = (i, x);
            x += letter.Advance;
            if (letter.CanBreak || x <= width)
                continue;
            if (breakAt < 0 && _breaksWords && i > start)
                return (i, i, x - letter.Advance);
            if (breakAt < 0)
                continue;
            var next = breakAt;
            while (_written[next].CanBreak && _written[next].Char == ' ')
                next++;
            return (breakAt, next, widthAtBreak);
        }
        return (_writtenCount, _writtenCount + 1, x);
    }

    /// <summary>
    /// Whether a line that could end before had better not end at this space: a unit would leave its number, a last number its word, a word of one letter
    /// would stay behind, or a lone mark, like a French colon, would begin the next line.
    /// </summary>
    private bool Ties(int space)
    {
        if (space > 0 && char.IsLetter((char)_written[space - 1].Char) && (space == 1 || _written[space - 2].CanBreak))
            return true;
        var end = space + 1;
        while (end < _writtenCount && !_written[end].CanBreak)
            end++;
        var next = _written.AsSpan(space + 1, end - space - 1);
        if (next.Length == 1 && !char.IsLetterOrDigit((char)next[0].Char))
            return true;
        if (space > 0 && IsDigit(_written[space - 1]))
            return next.Length <= LongestUnit;
        var isLast = end == _writtenCount || next is [.., { Char: '.' or ',' }];
        return isLast && Any(next, IsDigit) && !Any(next, letter => char.IsLetter((char)letter.Char));

        static bool IsDigit(Written letter) => letter.Char is >= '0' and <= '9';

        static bool Any(Span<Written> letters, Predicate<Written> holds)
        {
            foreach (var letter in letters)
                if (holds(letter))
                    return true;
            return false;
        }
    }

    /// <param name="Shift">How far the letter stands from where its room begins.</param>
    private readonly record struct Written(int Char, float Advance, float Shift, bool CanBreak, Color? Color);
}
