using System.Globalization;

namespace Quendal.Sheets;

/// <summary>A row: the key of its group (or its own), its place in the group, and its cells by column.</summary>
internal sealed class SheetRow(int key, int index = 0)
{
    private readonly Dictionary<string, string> _cells = [];

    public int Key { get; } = key;

    public int Index { get; } = index;

    /// <summary>A note for whoever reads the sheet; the game ignores it.</summary>
    public string Note { get; init; } = "";

    /// <summary>The class of the row where a sheet holds several.</summary>
    public string Class { get; init; } = "";

    /// <summary>Line in the file, from 1; 0 for a row that no file holds yet.</summary>
    public int Line { get; init; }

    public IEnumerable<string> Columns => _cells.Keys;

    /// <summary>Cells to begin with.</summary>
    public (string Column, object Value)[] Cells { init => With(value); }

    public string this[string column] => _cells.GetValueOrDefault(column, "");

    /// <summary>The cell as a number; 0 for one that is none, which the check of cells reports.</summary>
    public float Number(string column) => float.TryParse(this[column], NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public int Int(string column) => (int)Number(column);

    public bool Has(string column) => _cells.ContainsKey(column);

    public void Add(string column, object value) => _cells.Add(column, Format(value));

    public SheetRow With(params (string Column, object Value)[] cells)
    {
        foreach (var (column, value) in cells)
            Add(column, value);
        return this;
    }

    /// <summary>Four digits are more than a player can tell apart, and keep the sheets readable.</summary>
    private static string Format(object value) => value switch
    {
        bool flag => flag ? "true" : "false",
        float number => decimal.Parse(number.ToString("G4", CultureInfo.InvariantCulture), NumberStyles.Float, CultureInfo.InvariantCulture)
            .ToString("0.####", CultureInfo.InvariantCulture),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => (string)value,
    };
}
