namespace Quendal.Sheets;

/// <summary>How the rows of a sheet stand in its text.</summary>
internal enum Layout
{
    /// <summary>One row a key; the first cell of a row is its key.</summary>
    Keyed,

    /// <summary>The same in blocks, each with a header and a row class of its own.</summary>
    KeyedBlocks,

    /// <summary>Groups of rows, parted by empty rows: Key, Class, Row, then the columns.</summary>
    Grouped,

    /// <summary>Groups with a header each.</summary>
    Blocks,
}

/// <summary>A sheet: the name people use, the number that its file bears, and its form. Some grouped sheets have a cell for a designer's note.</summary>
internal sealed record SheetInfo(string Name, int ID, Layout Layout = Layout.Keyed, bool Note = false)
{
    public string File => $"{ID}.csv";

    /// <summary>Columns before the first one that fills a member.</summary>
    public int Lead => Layout is Layout.Keyed or Layout.KeyedBlocks ? 0 : Note ? 4 : 3;

    public bool HasBlocks => Layout is Layout.KeyedBlocks or Layout.Blocks;

    public override string ToString() => $"{Name} ({File})";
}
