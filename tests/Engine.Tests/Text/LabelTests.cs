/*
 * Checks how Label turns marked-up text into placed letters, and that the shipped typeface can
 * draw them. Most tests build a label with Show and then read Letters, LetterSize and the node's
 * Rect, which must follow later changes of alignment, node size or window. Spaces have no entry in
 * Letters, so expected strings are compared without them, and letters with the same At.Y form a
 * row.
 */
namespace Engine.Tests;

public class LabelTests
{
    [Theory]
    [InlineData("a<color=#B4B4B4>b<color=\"green\">c</color>d</color>e", "abcde", "-#$#-")]
    [InlineData("2 < 3 <b>x</b> <color=wrong>y", "2<3<b>x</b><color=wrong>y", null)]
    [InlineData("<nobr>(1)</nobr>", "(1)", "---")]
    public void Markup_colours_what_it_encloses_and_unknown_tags_show_as_typed(string text, string shown, string? colors)
    {
        using var host = new TestHost();
        var label = Show(text, 2000);

        Assert.Equal(shown, string.Concat(label.Letters.ToArray().Select(letter => (char)letter.Char)));
        // One sign for each letter: '-' has no colour, '#' is #B4B4B4, '$' any other. In the first
        // case d is '#' again, because closing the inner tag brings back the outer colour.
        if (colors is not null)
            Assert.Equal(colors, string.Concat(label.Letters.ToArray().Select(letter => letter.Color is null ? '-' : letter.Color == "#B4B4B4" ? '#' : '$')));
    }

    /// <summary>
    /// A '|' marks a line end. Numbers stay with the word before or the unit after them and a lone
    /// letter with the next word, yet "fourteen 3" does break at 130. At 290 the same five words
    /// break after three when centred, but after four when aligned left.
    /// </summary>
    [Theory]
    [InlineData("one two three", 2000, "one two three")]
    [InlineData("one two three", 130, "one two|three")]
    [InlineData("one <nobr>two three</nobr>", 150, "one|two three")]
    [InlineData("one\n\ntwo", 2000, "one||two")]
    [InlineData("one two\u00a0three", 150, "one|two\u00a0three")]
    [InlineData("one two: 3.", 130, "one|two: 3.")]
    [InlineData("one by <nobr>20%.</nobr>", 140, "one|by 20%.")]
    [InlineData("one 25 min", 125, "one|25 min")]
    [InlineData("fourteen 3", 130, "fourteen|3")]
    [InlineData("one two o three", 160, "one two|o three")]
    [InlineData("one two !", 119, "one|two !", Align.Left)]
    [InlineData("one two three four five", 290, "one two three|four five")]
    [InlineData("one two three four five", 290, "one two three four|five", Align.Left)]
    public void Lines_end_between_words(string text, float width, string lines, Align align = Align.Center)
    {
        using var host = new TestHost();
        var label = Show(text, width);
        label.Align = align;

        var expected = lines.Split('|').Select(line => line.Replace(" ", "")).ToArray();
        var rows = label.Letters.ToArray().GroupBy(letter => letter.At.Y).Select(row => string.Concat(row.Select(letter => (char)letter.Char))).ToArray();
        // An empty line has no letters and so forms no row, but it still counts in the height:
        // "one\n\ntwo" is 3 * 40 = 120 high.
        Assert.Equal(expected.Where(line => line != ""), rows);
        Assert.Equal(expected.Length * 40, label.Node.Rect.Height);
        foreach (var letter in label.Letters)
            Assert.InRange(letter.At.X, label.Node.Rect.Left, label.Node.Rect.Right);
    }

    [Fact]
    public void A_long_name_shrinks_until_its_longest_word_fits()
    {
        using var host = new TestHost();
        var label = Show("Unvorhersehbarkeit", 150);

        // The upper bound lies below the usual 29, so the word must have shrunk, and a single row
        // proves that it was not broken instead.
        Assert.InRange(label.LetterSize, 12, 28);
        Assert.Single(label.Letters.ToArray().Select(letter => letter.At.Y).Distinct());
        Assert.True(label.Letters[^1].At.X < label.Node.Rect.Right);
    }

    /// <summary>Also those that were measured before, and not where a larger line has no room.</summary>
    [Fact]
    public void In_a_small_window_letters_grow_where_they_have_room()
    {
        using var host = new TestHost();
        var free = Show("one two", 0);
        var narrow = Show("one", 46);
        var low = Show("one two", 2000);
        low.Node.Size = new Vector2(2000, 29);
        Assert.Equal((29, 40), (free.LetterSize, free.Node.Rect.Height));

        Screen.Size = new Vector2(400, 640);
        // LetterSize is in canvas units, so in a smaller window it has to rise to keep at least 12
        // on the screen.
        Assert.InRange(free.LetterSize * Screen.Unit, 12, 13);
        // A node only 29 high has no room for a taller line, so its letters keep their size.
        Assert.Equal(29, low.LetterSize);
        Assert.InRange(narrow.LetterSize, 20, 29);
        Assert.True(free.Letters[^1].At.X < free.Node.Rect.Right);

        // Back in the larger window the first values must return exactly, so growth may not build
        // on an earlier result.
        Screen.Size = new Vector2(1280, 720);
        Assert.Equal((29, 40), (free.LetterSize, free.Node.Rect.Height));
    }

    [Fact]
    public void Every_language_of_the_game_has_its_letters_and_the_pen_decides_their_weight()
    {
        const string texts = "Příliš žluťoučký kůň Zażółć gęślą jaźń Größe Œuvre élève ¿Qué? ¡Sí! Perché così Съешь ещё этих булок «да» № €";
        var face = Typeface.Shipped;
        // Collects the letters that are missing, so a failure names them.
        Assert.Equal("", string.Concat(texts.Where(letter => !face.Has(letter))));

        using var thin = face.Shapes.Outline('n', 100, face.Pens["regular"]);
        using var fat = face.Shapes.Outline('n', 100, face.Pens["bold"]);
        // Outlines stand on a baseline at 0 with y pointing down, so (15, -20) lies in the left
        // stem and the height is -Top.
        Assert.True(thin.Contains(15, -20) && fat.Contains(15, -20));
        Assert.Equal(56, -thin.Bounds.Top, 1.5);
        Assert.Equal(56, -fat.Bounds.Top, 1.5);
        Assert.True(fat.Bounds.Width > thin.Bounds.Width);
    }

    private static Label Show(string text, float width)
    {
        var label = new Label { Font = Kit.Text, Text = text };
        World.Add(Kit.Canvas(new Node { Size = new Vector2(width, 0), Components = { label } }));
        return label;
    }
}
