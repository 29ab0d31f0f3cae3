/*
 * Checks the tab-separated table of translations in two steps. Test reads the file, tests each
 * well-formed line for blanks, length and placeholders, and gathers the keys on the way. Then it
 * walks through the keys that Named yields from sheets, enums and the string literals of the
 * source code, and reports those that the table lacks. The keys must be complete before that
 * second step, or present texts would be reported as missing.
 */
using System.Text.RegularExpressions;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>The texts: every key that sheets and code name, in every language, with the same placeholders and no longer than its place.</summary>
internal static partial class TextRules
{
    /// <summary>
    /// Inside this class the name hides System.IO.File, so reads must spell out the namespace.
    /// </summary>
    public const string File = "Texts.tsv";

    /// <summary>
    /// The order matters: cells are matched to languages by position, and index 1, English, is the
    /// measure for the others.
    /// </summary>
    private static readonly string[] Columns = ["ID", "en", "cs", "it", "fr", "de", "es", "pl", "ru"];

    /// <summary>English limits; other languages may take a third more.</summary>
    private const int Title = 24, Description = 110, Hint = 140;

    /// <summary>Groups whose plain keys are names, shown where little room is.</summary>
    private static readonly string[] Names =
        ["items", "heroes", "skins", "creatures", "dungeons", "talents", "perks", "powerups", "curses",
            "boosters", "seasons", "quests", "difficulty", "rarities"];

    public static void Test(DataCheck check)
    {
        // Only line feeds part the lines. A line break at the end of the file would add a line of
        // one cell, which is reported.
        var lines = System.IO.File.ReadAllText(Path.Combine(SheetFile.Folder, File)).Split('\n').Select(line => line.Split('\t')).ToList();
        if (!lines[0].SequenceEqual(Columns))
            check.Fail(File, $"its columns should be {string.Join(", ", Columns)}");

        HashSet<string> keys = [];
        foreach (var (i, cells) in lines.Index().Skip(1))
        {
            // A line with a wrong number of cells never reaches keys.Add, so its key also counts
            // as missing further down if something names it.
            if (cells.Length != Columns.Length || !keys.Add(cells[0]))
                check.Fail($"{File} line {i + 1}, {cells[0]}",
                    cells.Length != Columns.Length ? $"{cells.Length} cells instead of {Columns.Length}" : "the key stands there twice");
            else
                TestTexts(check, i + 1, cells);
        }

        foreach (var (where, key) in Named(check).Where(named => !keys.Contains(named.Key)))
            check.Fail(where, $"{File} has no text \"{key}\"");
    }

    private static void TestTexts(DataCheck check, int line, string[] cells)
    {
        var limit = Limit(cells[0]);
        for (var i = 1; i < cells.Length; i++)
        {
            if (cells[i].Length == 0 || cells[i] != cells[i].Trim() || cells[i].Contains('"'))
                Fail(i, "is empty, begins or ends with a space, or holds quotes");
            // Integer division rounds the wider limit down: 24 becomes 32, 110 becomes 146 and 140
            // becomes 186. Placeholders count with their braces.
            if (cells[i].Length > (i == 1 ? limit : limit * 4 / 3))
                Fail(i, $"is {cells[i].Length} letters long");
            // Sets are compared, so a translation may reorder or repeat placeholders, but neither
            // drop nor add one.
            if (!Placeholders(cells[i]).SetEquals(Placeholders(cells[1])))
                Fail(i, "has other placeholders than English");
        }

        void Fail(int column, string text) => check.Fail($"{File} line {line}, {cells[0]}, column {Columns[column]}", $"\"{cells[column]}\" {text}");
    }

    /// <summary>
    /// The order decides: a description under "hints/" must be caught before the general rule gives
    /// it 110. "items/sword" gets 24, "items/sword_description" 110, and a key of a group outside
    /// Names falls through to 140.
    /// </summary>
    private static int Limit(string key) =>
        key.StartsWith("hints/") && key.EndsWith("_description") ? Hint
        : key.EndsWith("_description") ? Description
        : Names.Contains(key.Split('/')[0]) ? Title
        : Hint;

    private static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(match => match.Value)];

    /// <summary>All keys that are asked for, with the place that does.</summary>
    private static IEnumerable<(string Where, string Key)> Named(DataCheck check)
    {
        foreach (var sheet in Catalogue.All)
        {
            foreach (var row in check.Rows(sheet.Name))
            {
                // A blank cell asks for no text.
                foreach (var column in row.Columns.Where(column => column is "Title" or "Name" or "Description" && row[column].Length > 0))
                    yield return ($"{sheet} line {row.Line}, column {column}", row[column]);
            }
        }

        foreach (var kind in Enum.GetValues<BonusType>().Where(kind => kind != BonusType.None))
            yield return (nameof(BonusType), BonusKey(kind));
        foreach (var row in check.Rows("CreatureLevel"))
        {
            foreach (var column in row.Columns.Where(column => column.StartsWith(nameof(BonusType))))
            {
                // Cells that are no kind of bonus are passed over here, without a report.
                if (Enum.TryParse<BonusType>(row[column], out var kind) && kind != BonusType.None)
                    yield return ($"CreatureLevel line {row.Line}, column {column}", $"{BonusKey(kind)}_short");
            }
        }

        // Compared as text, because Int would read a blank cell as 0 too.
        foreach (var row in check.Rows("PlayerPerks").Where(row => row["Row"] == "0"))
            yield return ($"PlayerPerks line {row.Line}, column {nameof(BonusType)}", $"{BonusKey(Enum.Parse<BonusType>(row[nameof(BonusType)]))}_short");

        // Rarities keep their capitals, as in "rarities/Legendary", while weapons and difficulties
        // are put in lower case; keys are compared with regard to case.
        foreach (var rarity in Enum.GetNames<ItemRarity>())
            yield return (nameof(ItemRarity), $"rarities/{rarity}");
        foreach (var weapon in Enum.GetNames<WeaponType>().Where(name => name != "None"))
            yield return (nameof(WeaponType), $"items/{weapon.ToLowerInvariant()}");
        for (var difficulty = GameDifficulty.Easy; difficulty <= GameDifficulty.Nightmare2; difficulty++)
            yield return (nameof(GameDifficulty), $"difficulty/{difficulty.ToString().ToLowerInvariant()}_title");

        var source = Path.Combine(SheetFile.Folder, "..", "..", "src");
        // Without a source folder this part yields nothing, and the other checks still count.
        foreach (var file in Directory.Exists(source) ? Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories) : [])
        {
            foreach (Match match in KeyInCode().Matches(System.IO.File.ReadAllText(file)))
                yield return (Path.GetFileName(file), match.Groups[1].Value);
        }
    }

    /// <summary>The key of the line that shows such a bonus.</summary>
    public static string BonusKey(BonusType kind) => $"bonus/{BonusTable.Key(kind)}";

    /// <summary>
    /// Matches "{0}" and "{name}"; braces that hold anything but word characters, such as a format
    /// after a colon, are not compared.
    /// </summary>
    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Placeholder();

    /// <summary>A literal of one of the groups of texts; those that are completed at run time end with an underscore or a slash, and do not match.</summary>
    [GeneratedRegex("\"((?:ui|combat|hints|shop|quests|town|perks|powerups|curses|crafting|cloud_save|redeem_code|bonus|difficulty|boosters|seasons)"
        + "/[a-z0-9_]*[a-z0-9])\"")]
    private static partial Regex KeyInCode();
}
