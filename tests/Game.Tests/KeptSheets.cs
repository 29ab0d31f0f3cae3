/*
 * Gives each start of the game its own design tables without reading the spreadsheet again. Keep
 * runs when the test assembly is loaded, before its other code, and makes Take the source of
 * Tables.Shipped. Take reads the sheets on its first call, keeps them in _read, and hands out deep
 * copies made by Copy.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Quendal.Core;
using Quendal.Data;

namespace Game.Tests;

/// <summary>The design sheets are read once for all tests. Each start gets rows of its own, since the game and its tests change them.</summary>
internal static class KeptSheets
{
    /// <summary>
    /// DeclaredOnly yields the fields of one level of a type. Private fields of a base type are not
    /// returned for the derived one, so ReferencesOf climbs level by level and meets each field
    /// once.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly PropertyInfo[] Sheets =
        [.. typeof(Tables).GetProperties().Where(sheet => sheet.CanWrite && typeof(IDictionary).IsAssignableFrom(sheet.PropertyType))];

    /// <summary>
    /// MemberwiseClone is protected, so it is reached by reflection. As a delegate without a bound
    /// target it takes the object to clone as its argument; the clone is shallow.
    /// </summary>
    private static readonly Func<object, object> Clone = typeof(object).GetMethod(nameof(MemberwiseClone), Own)!.CreateDelegate<Func<object, object>>();

    /// <summary>What the rows of a type refer to.</summary>
    private static readonly Dictionary<Type, FieldInfo[]> References = [];

    private static Tables? _read;

    [ModuleInitializer]
    internal static void Keep() => Tables.Shipped = new HeadStart<Tables>(Take);

    /// <summary>
    /// _read itself is never handed out, so changes to a returned table cannot reach later ones.
    /// </summary>
    private static Tables Take()
    {
        _read ??= Tables.Read(new Spreadsheet());
        var tables = new Tables(new Spreadsheet());
        foreach (var sheet in Sheets)
            sheet.SetValue(tables, Copy(sheet.GetValue(_read)!));
        return tables;
    }

    /// <summary>
    /// Copies a value with all it refers to. References must not form a circle: nothing remembers
    /// what was already copied, so the recursion would not end. An object referred to twice becomes
    /// two.
    /// </summary>
    private static object Copy(object original)
    {
        switch (original)
        {
            // These can be shared, since they hold nothing that a test could change through the
            // copy.
            case ValueType or string or Array { Length: 0 }:
                return original;
            case IDictionary rows:
                var sheet = (IDictionary)Activator.CreateInstance(rows.GetType())!;
                foreach (DictionaryEntry row in rows)
                    sheet.Add(row.Key, Copy(row.Value!));
                return sheet;
            case IList { IsFixedSize: false } rows:
                var group = (IList)Activator.CreateInstance(rows.GetType())!;
                foreach (var row in rows)
                    group.Add(Copy(row!));
                return group;
        }

        if (original.GetType().Assembly != typeof(Tables).Assembly)
            throw new NotSupportedException($"A row begins with a {original.GetType()}, which nobody can copy here.");
        var copy = Clone(original);
        // The clone still shares its lists and objects with the original until each is replaced
        // here by a copy. Null fields stay null.
        foreach (var field in ReferencesOf(original.GetType()))
            if (field.GetValue(original) is { } value)
                field.SetValue(copy, Copy(value));
        return copy;
    }

    private static FieldInfo[] ReferencesOf(Type type)
    {
        if (!References.TryGetValue(type, out var found))
        {
            List<FieldInfo> fields = [];
            for (var level = type; level is not null; level = level.BaseType)
                fields.AddRange(level.GetFields(Own).Where(field => !field.FieldType.IsValueType && field.FieldType != typeof(string)));
            References[type] = found = [.. fields];
        }
        return found;
    }
}
