/*
 * Looks at the raw text of one sheet for what would shift or join cells when it is split at commas
 * and line breaks. DataCheck calls Test for each sheet just before reading it, and findings here
 * do not keep it from being read.
 */
namespace Quendal.Sheets;

/// <summary>The text of a file, before anything is read from it.</summary>
internal static class FormRules
{
    public static void Test(DataCheck check, SheetInfo sheet)
    {
        if (!File.Exists(SheetFile.PathOf(sheet)))
        {
            check.Fail($"{sheet}", "the file is missing");
            return;
        }

        var text = File.ReadAllText(SheetFile.PathOf(sheet));
        // Needs the bytes, because ReadAllText drops the mark.
        if (File.ReadAllBytes(SheetFile.PathOf(sheet)) is [0xEF, 0xBB, 0xBF, ..])
            check.Fail($"{sheet}", "begins with a byte-order mark");
        if (text.EndsWith('\n'))
            check.Fail($"{sheet}", "ends with a line break, which reads as one more row");
        if (text.Contains('\r') || text.Contains('"'))
            check.Fail($"{sheet}", "holds carriage returns or quotes; cells are separated by commas alone");

        if (sheet.Layout != Layout.Keyed && text.Contains("/,"))
            check.Fail($"{sheet}", "has a slash before a comma, which joins two cells");

        var lines = text.Split('\n');
        var width = lines[0].Split(',').Length;
        foreach (var (i, line) in lines.Index())
        {
            var cells = line.Split(',').Length;
            // A line of nothing but commas ends a block, and the line after it is a new header:
            // after ",,,," a header of 7 cells makes 7 the width until the next such line.
            if (sheet.HasBlocks && i > 0 && lines[i - 1].All(c => c == ','))
                width = cells;
            if (cells != width && !(sheet.HasBlocks && line.All(c => c == ',')))
                check.Fail($"{sheet} line {i + 1}", $"has {cells} cells, its header {width}");
        }
    }
}
