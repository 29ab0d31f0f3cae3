/*
 * Sets the same four texts in eight languages, one panel each, and photographs them in two sizes.
 * Visit reads the table and makes the panels before the scene opens.
 */
using Quendal.Content;

namespace Tour;

/// <summary>The game's letters in its eight languages, as windows use them.</summary>
internal sealed class Letters : Stop
{
    /// <summary>
    /// Panel reads these by position: title, description, then the two buttons.
    /// </summary>
    private static readonly string[] Keys = ["curses/gold_for_blood", "curses/gold_for_blood_description", "ui/buy", "ui/cancel"];

    public override void Visit(Guide guide)
    {
        var rows = File.ReadLines(Path.Combine("assets", "Spreadsheets", "Texts.tsv")).Select(line => line.Split('\t')).ToDictionary(cells => cells[0]);
        // Column 0 is the key, so languages are columns 1 to 8, and each row used needs nine
        // cells.
        var sheets = Enumerable.Range(1, 8).Select(language => Panel(Keys.Select(key => rows[key][language]).ToArray())).ToArray();
        guide.Open(() =>
        [
            new Node
            {
                Components =
                {
                    new Canvas(), Evening(),
                    new GridLayout { Columns = 2, Cell = new Vector2(500, 440), Gap = 20, Align = Align.Center },
                },
                Children = { sheets },
            },
        ]);
        guide.Run(0.2f);
        // Two columns make 1020 and four rows 1820 with their gaps, which fits into 1080 by 1920.
        guide.Picture("", 1080, 1920);
        guide.Picture("", 1920, 1920);
    }

    private static Node Panel(string[] texts) => new()
    {
        Components = { Kit.PanelLayers(Tones.Window, Tones.Line, 40), new ColumnLayout { Gap = 14, Padding = new Margins(30, 36), Align = Align.Center } },
        Children =
        {
            new Node { Components = { new Label { Text = texts[0], Font = Fonts.Title, Shrinks = true } } }.Sized(440, 76),
            Kit.Text(Kit.MarkNumbers(texts[1], Tones.Coins)),
            Kit.Text(texts[1], Fonts.Small, Tones.Quiet),
            new Node
            {
                Components = { new RowLayout { Gap = 16, Align = Align.Center } },
                Children = { Kit.Button(texts[2], Tones.Yes), Kit.Button(texts[3], Tones.Neutral) },
            },
        },
    };
}
