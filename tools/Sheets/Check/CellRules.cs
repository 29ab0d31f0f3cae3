/*
 * Tries every cell of every sheet on the class that its row fills, with the same CsvUtility calls
 * for finding members and setting them. Rows are grouped by class and columns, so that members are
 * matched once for each group. A refused cell shows itself only as a logged message, which is why
 * the log is listened to while the cells are set.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>Every column fills a member, and every cell converts to it.</summary>
internal static class CellRules
{
    /// <summary>Columns for people and tools.</summary>
    private static readonly string[] Unread = ["Note", "Class", GeneratedSheets.Mark];

    public static void Test(DataCheck check)
    {
        foreach (var sheet in Catalogue.All)
        {
            // Blocks of one sheet may differ in class or header; each combination gets its own
            // match of columns to members.
            foreach (var group in check.Rows(sheet.Name).GroupBy(row => (row.Class, Columns: string.Join(',', row.Columns))))
                Test(check, sheet, [.. group]);
        }
    }

    private static void Test(DataCheck check, SheetInfo sheet, IReadOnlyList<SheetRow> rows)
    {
        var columns = rows[0].Columns.ToArray();
        var named = sheet.Layout == Layout.KeyedBlocks ? rows[0]["Class"] : rows[0].Class;
        // An unknown class name is reported below, and its cells are then tested against the
        // sheet's own row class.
        var type = SheetClasses.Find(named) ?? RowClass(sheet.Name);
        if (named.Length > 0 && SheetClasses.Find(named) is null)
            check.Fail(sheet.Name, rows[0], "Class", $"there is no row class \"{named}\"");

        var members = CsvUtility.GetProperties(type, columns);
        // The values of members are indexes into columns; a column that no member took is reported
        // unless it is listed in Unread.
        foreach (var column in columns.Except(members.Values.Select(i => columns[i])).Except(Unread))
            check.Fail(sheet.Name, rows[0], column, $"{type.Name} has no such member");

        var record = Activator.CreateInstance(type)!;
        var error = "";
        void Remember(LogLevel level, string text) => error = text;

        // Output is silenced so that expected errors are not printed, and is put back after the
        // loop.
        var output = Log.Output;
        Log.Output = null;
        Log.Written += Remember;
        foreach (var row in rows)
        {
            foreach (var (member, column) in members)
            {
                // Cleared for each cell, or one bad cell would mark all after it. The record
                // itself is reused.
                error = "";
                CsvUtility.SetProperty(row[columns[column]], member, record);
                // An enum cell holding a number may convert without a message and still name no
                // value, hence the second test.
                if (error.Length > 0 || member.GetValue(record) is Enum value && !Enum.IsDefined(member.PropertyType, value))
                    check.Fail(sheet.Name, row, columns[column], $"\"{row[columns[column]]}\" is no {member.PropertyType.Name}, or cannot be set");
            }
        }

        Log.Written -= Remember;
        Log.Output = output;
    }

    /// <summary>The tables hold records or lists of records; the innermost type is the row class.</summary>
    private static Type RowClass(string sheet)
    {
        // The second type argument is what the table holds: from a dictionary of int and List<X>
        // comes List<X>, then X.
        var type = typeof(Tables).GetProperty(sheet)!.PropertyType.GetGenericArguments()[1];
        return type.IsGenericType ? type.GetGenericArguments()[0] : type;
    }
}
