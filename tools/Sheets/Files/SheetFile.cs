/*
 * Turns a sheet's comma-separated file into SheetRow objects and back, guided by the Lead, Note
 * and HasBlocks of its SheetInfo. Read and Write mirror each other: whatever one leaves out, such
 * as the key on later rows of a group, the other restores from the row before. A change to the
 * form of a line must therefore be made in both. Cells are split and joined at plain commas
 * without quoting, so no value may contain one.
 */
namespace Quendal.Sheets;

/// <summary>Reads and writes the text of a sheet cell by cell, whatever the cells mean.</summary>
internal static class SheetFile
{
    /// <summary>
    /// Worked out once, when the class is first used; whoever sets another folder must do so before
    /// reading.
    /// </summary>
    public static string Folder { get; set; } = Path.Combine(Repository(), "assets", "Spreadsheets");

    public static string PathOf(SheetInfo sheet) => Path.Combine(Folder, sheet.File);

    /// <summary>Rows of the sheet, with their lines; a sheet without a file has none.</summary>
    public static List<SheetRow> Read(SheetInfo sheet)
    {
        if (!File.Exists(PathOf(sheet)))
            return [];

        List<SheetRow> rows = [];
        string[]? headers = null;
        var (key, kind) = (0, "");
        var opens = true;
        var lines = File.ReadAllText(PathOf(sheet)).Split('\n');
        for (var line = 0; line < lines.Length; line++)
        {
            var cells = lines[line].Split(',');
            // Tests the cell that each row fills: the key in a keyed sheet, Row in a grouped one,
            // since Key stays blank after a group's first row. With Lead 3 that is cells[2].
            if (cells[Math.Max(0, sheet.Lead - 1)].Length == 0)
            {
                opens = true;
                // In block sheets the next filled line is then taken as a header; elsewhere the
                // first header serves to the end.
                headers = sheet.HasBlocks ? null : headers;
                continue;
            }

            if (headers is null)
            {
                headers = cells;
                continue;
            }

            // Only the first row of a group bears key and class; later rows keep the values set
            // here.
            if (sheet.Lead == 0 || opens)
                (key, kind) = (int.Parse(cells[0]), sheet.Lead == 0 ? "" : cells[sheet.Lead - 2]);
            SheetRow row = new(key, sheet.Lead == 0 ? 0 : int.Parse(cells[sheet.Lead - 1]))
            {
                Class = kind,
                Note = opens && sheet.Note ? cells[1] : "",
                Line = line + 1,
            };
            // A line that is too short yields empty cells. Header names must differ, as Add throws
            // on a repeated one.
            for (var i = sheet.Lead; i < headers.Length; i++)
                row.Add(headers[i].Trim(), i < cells.Length ? cells[i] : "");
            rows.Add(row);
            opens = false;
        }

        return rows;
    }

    /// <summary>Writes rows in their order; those of one group stand together. The file does not end with a line break: that would be one more row.</summary>
    public static void Write(SheetInfo sheet, IReadOnlyList<SheetRow> rows)
    {
        List<string> lines = [];
        // Needs at least one row. Without blocks the first row's columns serve for all, so it must
        // have every column.
        var columns = rows[0].Columns.ToArray();
        foreach (var (row, previous) in rows.Zip(rows.Prepend(null)))
        {
            var opens = sheet.Lead > 0 && row.Key != previous?.Key;
            // As many cells as a full row: Lead 3 and two columns give four commas. Read looks at
            // the Row cell here too, so an empty line would be too short.
            if (previous is not null && opens)
                lines.Add(new string(',', sheet.Lead + columns.Length - 1));
            if (previous is null || (opens && sheet.HasBlocks))
            {
                columns = [.. row.Columns];
                string[] lead = sheet.Lead == 0 ? [] : sheet.Note ? ["Key", "Note", "Class", "Row"] : ["Key", "Class", "Row"];
                lines.Add(string.Join(',', [.. lead, .. columns]));
            }

            lines.Add(string.Join(',', [.. Lead(sheet, row, opens), .. columns.Select(c => row[c])]));
        }

        File.WriteAllText(PathOf(sheet), string.Join('\n', lines));
    }

    private static string[] Lead(SheetInfo sheet, SheetRow row, bool opens)
    {
        if (sheet.Lead == 0)
            return [];

        var (key, kind, note) = opens ? ($"{row.Key}", row.Class, row.Note) : ("", "", "");
        return sheet.Note ? [key, note, kind, $"{row.Index}"] : [key, kind, $"{row.Index}"];
    }

    /// <summary>The nearest folder above this program that holds the solution.</summary>
    private static string Repository()
    {
        for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "Quendal.slnx")))
                return folder.FullName;
        }

        // Falls back to the working directory, so the default folder is then relative to it.
        return ".";
    }
}
