using System.Globalization;
using System.Reflection;

namespace Quendal.Core;

/// <summary>
/// Turns the text of a sheet into typed rows. A cell that does not convert is logged and leaves its member at the default;
/// a sheet whose shape is wrong (a short row, a repeated key, a key that is not a number) fails as a whole, naming the row.
/// </summary>
internal static class CsvUtility
{
    public const int DictionaryKeyColumnIndex = 0, DictionaryValueTypeColumnIndex = 1, DictionaryRankColumnIndex = 2;

    private const int FirstMemberColumn = 3;

    /// <summary>
    /// One record a row, under its key. With <paramref name="multiHeader"/> the sheet comes in blocks, parted by rows with an empty first cell:
    /// each has a header of its own and names the class of its records in the second cell.
    /// </summary>
    public static Dictionary<TKey, TValue> GetDictionary<TKey, TValue>(
        string text, string indexColumnName, bool multiHeader, char rowsSeparator, char columnsSeparator)
        where TKey : notnull
        where TValue : class
    {
        var rows = Rows(text, rowsSeparator);
        Dictionary<TKey, TValue> result = [];
        if (multiHeader)
            ReadBlocks(rows, columnsSeparator, AddRecord);
        else if (GetProperties(typeof(TValue), rows[0].Split(columnsSeparator)) is { Count: > 0 } columns)
            ForEachRow(rows, 1, r => AddRecord(typeof(TValue), columns, rows[r].Split(columnsSeparator)));
        return result;

        void AddRecord(Type type, Dictionary<PropertyInfo, int> columns, IReadOnlyList<string> cells)
        {
            var record = (TValue)Activator.CreateInstance(type)!;
            TKey key = default!;
            foreach (var (property, column) in columns)
            {
                SetProperty(cells[column], property, record);
                if (property.Name == indexColumnName)
                    key = (TKey)Convert(cells[column], typeof(TKey));
            }

            result.Add(key, record);
        }
    }

    /// <summary>
    /// Lists of records under the key of their group. A row with an empty index cell ends a group; with <paramref name="multiHeader"/> the next one
    /// begins with a header of its own. A group's first row gives its key and may name the class of its records.
    /// </summary>
    public static Dictionary<int, List<T>> GetDictionaryList<T>(
        string text, bool multiHeader, char rowsSeparator, char columnsSeparator, bool designIDColumn = false)
        where T : class
    {
        var rows = Rows(text, rowsSeparator);
        var shift = designIDColumn ? 1 : 0;
        Dictionary<int, List<T>> result = [];

        var headerRow = 0;
        string[] headers = [];
        var key = 0;
        var type = typeof(T);
        Dictionary<PropertyInfo, int>? columns = null;

        ForEachRow(rows, 0, r =>
        {
            var cells = DelimitedString.Split(rows[r]);
            var index = cells[DictionaryRankColumnIndex + shift];
            if (index.Length == 0)
            {
                headerRow = multiHeader ? r + 1 : r;
                return;
            }

            if (r == headerRow && (multiHeader || columns is null))
            {
                headers = rows[r].Split(columnsSeparator)[(FirstMemberColumn + shift)..];
                return;
            }

            if (r == headerRow + 1)
            {
                key = int.Parse(cells[DictionaryKeyColumnIndex], CultureInfo.InvariantCulture);
                type = SheetClasses.Find(cells[DictionaryValueTypeColumnIndex + shift]) ?? typeof(T);
                columns = GetProperties(type, headers);
                result.Add(key, []);
            }

            if (columns is not { Count: > 0 })
                return;

            var rank = int.Parse(index, CultureInfo.InvariantCulture);
            var record = (T)Activator.CreateInstance(type)!;
            foreach (var (property, column) in columns)
                SetProperty(cells[FirstMemberColumn + shift + column], property, record);
            if (record is IKey keyed)
                keyed.Key = key;
            if (record is IIndex indexed)
                indexed.Index = rank;
            result[key].Add(record);
        });
        return result;
    }

    /// <summary>Which column fills which member; columns that name no member are left out.</summary>
    public static Dictionary<PropertyInfo, int> GetProperties(Type type, IReadOnlyList<string> properties)
    {
        var members = TypeMembers.Of(type).Properties;
        Dictionary<PropertyInfo, int> columns = [];
        for (var i = 0; i < properties.Count; i++)
        {
            var header = properties[i].Trim();
            if ((members.GetValueOrDefault(header) ?? members.Values.FirstOrDefault(HasColumn)) is { } member)
                columns.Add(member, i);

            bool HasColumn(PropertyInfo member) => member.GetCustomAttribute<CsvPropertyAttribute>()?.Name == header;
        }

        return columns;
    }

    /// <summary>Never fails: what cannot be stored is logged.</summary>
    public static void SetProperty(string value, PropertyInfo property, object instance)
    {
        try
        {
            property.SetValue(instance, Convert(value, property.PropertyType));
        }
        catch (Exception failure)
        {
            Log.Error($"[CSV Parse Exception] object={instance.GetType().FullName} property={property.Name} value={value}{failure.Message}");
        }
    }

    private static void ReadBlocks(string[] rows, char columnsSeparator, Action<Type, Dictionary<PropertyInfo, int>, IReadOnlyList<string>> addRecord)
    {
        var headerRow = 0;
        string[] headers = [];
        Type? type = null;
        Dictionary<PropertyInfo, int> columns = [];

        ForEachRow(rows, 0, r =>
        {
            var cells = DelimitedString.Split(rows[r]);
            if (cells[DictionaryKeyColumnIndex].Length == 0)
            {
                headerRow = r + 1;
                return;
            }

            if (r == headerRow)
            {
                headers = rows[r].Split(columnsSeparator);
                return;
            }

            if (r == headerRow + 1)
            {
                var name = cells[DictionaryValueTypeColumnIndex];
                type = SheetClasses.Find(name);
                if (type is null)
                    Log.Error($"CSVREader: Neexistujici typ pro deserializaci. {name}");
                else
                    columns = GetProperties(type, headers);
            }

            if (type is not null && columns.Count > 0)
                addRecord(type, columns, cells);
        });
    }

    private static string[] Rows(string text, char separator) => text.Replace("\r", "").Split(separator);

    /// <summary>Adds the row's number to any failure, so that the sheet's author can find it.</summary>
    private static void ForEachRow(string[] rows, int first, Action<int> read)
    {
        for (var r = first; r < rows.Length; r++)
        {
            try
            {
                read(r);
            }
            catch (Exception failure)
            {
                throw new FormatException($"Row {r + 1} \"{rows[r]}\": {failure.Message}", failure);
            }
        }
    }

    /// <summary>Parses the same way on every machine: a decimal point, no group separators, no spaces inside.</summary>
    private static object Convert(string cell, Type type)
    {
        if (type == typeof(string))
            return cell;
        if (type == typeof(int))
            return int.Parse(cell, CultureInfo.InvariantCulture);
        if (type == typeof(float))
            return float.Parse(cell, NumberStyles.Float, CultureInfo.InvariantCulture);
        if (type == typeof(bool))
            return bool.Parse(cell);
        if (type.IsEnum)
            return Enum.Parse(type, cell);
        throw new NotSupportedException($"A cell cannot hold a {type.Name}.");
    }
}
