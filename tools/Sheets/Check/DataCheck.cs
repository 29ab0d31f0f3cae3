using Quendal.Core;
using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>
/// Reads every sheet and every text, builds the design database and tests what the game takes for granted.
/// A finding names sheet, line and column, so that whoever changed a cell finds it again.
/// </summary>
internal sealed class DataCheck
{
    private readonly Dictionary<string, List<SheetRow>> _sheets = [];
    private readonly Dictionary<string, HashSet<int>> _keys = [];
    private readonly List<string> _findings = [];

    /// <summary>Each tests one family of sheets. The first ones see to it that the others can trust the cells.</summary>
    private static readonly Action<DataCheck>[] Rules =
    [
        CellRules.Test, ReferenceRules.Test, TextRules.Test, PictureRules.Test, LevelRules.Test, DungeonRules.Test, CreatureRules.Test,
        HeroRules.Test, PowerUpRules.Test, ItemRules.Test, PackRules.Test, SourceRules.Test, BoosterRules.Test, AccountRules.Test,
        RoundingRules.Test,
    ];

    public IReadOnlyList<string> Findings => _findings;

    public GameDesignDatabase? Database { get; private set; }

    public static DataCheck Run()
    {
        DataCheck check = new();
        foreach (var sheet in Catalogue.All)
        {
            FormRules.Test(check, sheet);
            check.Try(sheet.Name, () => check._sheets[sheet.Name] = SheetFile.Read(sheet));
        }

        foreach (var rule in Rules)
            check.Try(rule.Method.DeclaringType!.Name, () => rule(check));
        check.Try("design database", () =>
        {
            check.Database = ReadDatabase();
            RoundingRules.TestUpgrades(check, check.Database);
            PlaceRules.Test(check, check.Database);
        });
        return check;
    }

    /// <summary>Reads the sheets as the game does. Whatever it logs is a fault of the data.</summary>
    public static GameDesignDatabase ReadDatabase()
    {
        List<string> errors = [];
        void Collect(LogLevel level, string text) => errors.Add(text);

        Log.Written += Collect;
        try
        {
            var database = GameDesignDatabaseFactory.Create(Tables.Read(new Spreadsheet { ResourcesFolder = SheetFile.Folder }));
            return errors.Count == 0 ? database : throw new InvalidDataException(string.Join('\n', errors));
        }
        finally
        {
            Log.Written -= Collect;
        }
    }

    public IReadOnlyList<SheetRow> Rows(string sheet) => _sheets.GetValueOrDefault(sheet, []);

    public IEnumerable<SheetRow> Rows(params string[] sheets) => sheets.SelectMany(Rows);

    public IEnumerable<IGrouping<int, SheetRow>> Groups(params string[] sheets) => sheets.SelectMany(sheet => Rows(sheet).GroupBy(row => row.Key));

    /// <summary>Whether a keyed sheet has the row, or a grouped one the group.</summary>
    public bool Exists(string sheet, int key)
    {
        if (!_keys.TryGetValue(sheet, out var keys))
            _keys.Add(sheet, keys = [.. Rows(sheet).Select(row => row.Key)]);
        return keys.Contains(key);
    }

    public SheetRow? Find(string sheet, int key) => Rows(sheet).FirstOrDefault(row => row.Key == key);

    public void Fail(string sheet, string text) => _findings.Add($"{sheet}: {text}");

    public void Fail(string sheet, SheetRow row, string column, string text) =>
        _findings.Add($"{Catalogue.Find(sheet)} line {row.Line}, key {row.Key}, column {column}: {text}");

    /// <summary>Reports unless the condition holds, with the cell's text.</summary>
    public void Expect(bool condition, string sheet, SheetRow row, string column, string wanted)
    {
        if (!condition)
            Fail(sheet, row, column, $"\"{row[column]}\" should be {wanted}");
    }

    /// <summary>One broken sheet must not hide what is wrong in the others.</summary>
    private void Try(string what, Action action)
    {
        try
        {
            action();
        }
        catch (Exception failure)
        {
            Fail(what, failure.Message);
        }
    }
}
