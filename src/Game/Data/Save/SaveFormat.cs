namespace Quendal.Data;

/// <summary>
/// How saved records write what <see cref="BinaryWriter"/> does not know. A count in a damaged file allocates nothing: lists grow as entries are read.
/// </summary>
internal static class SaveFormat
{
    public static void Write(this BinaryWriter writer, DateTime date) => writer.Write(date.Ticks);

    /// <summary>When something happened. The date's kind is unspecified; all saved dates are UTC.</summary>
    public static DateTime ReadDate(this BinaryReader reader) => WrongClock.Correct(new DateTime(reader.ReadInt64()));

    /// <summary>A null list is written as an empty one.</summary>
    public static void WriteList<T>(this BinaryWriter writer, IReadOnlyCollection<T>? items, Action<T> write)
    {
        writer.Write(items?.Count ?? 0);
        foreach (var item in items ?? [])
            write(item);
    }

    public static List<T> ReadList<T>(this BinaryReader reader, Func<T> read)
    {
        List<T> items = [];
        for (var left = reader.ReadCount(); left > 0; left--)
            items.Add(read());
        return items;
    }

    public static void WriteMap<TKey, TValue>(this BinaryWriter writer, Dictionary<TKey, TValue>? map, Action<TKey> writeKey, Action<TValue> writeValue)
        where TKey : notnull =>
        writer.WriteList(map, entry =>
        {
            writeKey(entry.Key);
            writeValue(entry.Value);
        });

    /// <summary>A repeated key counts as damage.</summary>
    public static Dictionary<TKey, TValue> ReadMap<TKey, TValue>(this BinaryReader reader, Func<TKey> readKey, Func<TValue> readValue)
        where TKey : notnull
    {
        Dictionary<TKey, TValue> map = [];
        for (var left = reader.ReadCount(); left > 0; left--)
            map.Add(readKey(), readValue());
        return map;
    }

    private static int ReadCount(this BinaryReader reader) =>
        reader.ReadInt32() is >= 0 and var count ? count : throw new InvalidDataException("A list with a negative count");
}
