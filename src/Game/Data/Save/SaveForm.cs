/*
 * Lets one call describe a field for both directions: it either writes the field or replaces it
 * with what is read, depending on the constructor used. The typed overloads supply a writing and a
 * reading function, and the private Pass at the end runs the one that applies. The bytes carry no
 * names, so in the newest version both functions must handle the same values in the same order.
 * Nested blocks receive the format version when they are read.
 */
using Quendal.Abilities;

namespace Quendal.Data;

/// <summary>Writes the fields that it is given, or reads them, each from the format version on that brought it.</summary>
internal sealed class SaveForm
{
    /// <summary>From this version on, a flag precedes every block that may be missing.</summary>
    private const int PresenceFlags = 40;

    /// <summary>
    /// Each constructor sets either the writer or the reader, and which one is null decides the
    /// direction.
    /// </summary>
    private readonly BinaryWriter? _writer;
    private readonly BinaryReader? _reader;
    /// <summary>
    /// Matters only for reading; it stays 0 when writing, where no version is consulted.
    /// </summary>
    private readonly int _version;

    public SaveForm(BinaryWriter writer) => _writer = writer;

    public SaveForm(BinaryReader reader, int version) => (_reader, _version) = (reader, version);

    public void Pass(ref int field, int from = 0) => Pass(ref field, from, (to, value) => to.Write(value), reader => reader.ReadInt32());

    public void Pass(ref long field, int from = 0) => Pass(ref field, from, (to, value) => to.Write(value), reader => reader.ReadInt64());

    public void Pass(ref bool field, int from = 0) => Pass(ref field, from, (to, value) => to.Write(value), reader => reader.ReadBoolean());

    /// <summary>
    /// BinaryWriter throws on a null string, whereas a null list is written as an empty one.
    /// </summary>
    public void Pass(ref string field, int from = 0) => Pass(ref field, from, (to, value) => to.Write(value), reader => reader.ReadString());

    public void Pass(ref float field, int from = 0) => Pass(ref field, from, (to, value) => to.Write(value), reader => reader.ReadSingle());

    /// <summary>
    /// Ticks are written unchanged; a wrong clock is corrected only on reading.
    /// </summary>
    public void Pass(ref DateTime field, int from = 0) => Pass(ref field, from, SaveFormat.Write, SaveFormat.ReadDate);

    /// <summary>A time with its end, which keeps its distance if the start was written by a wrong clock. <see cref="DateTime.MaxValue"/> never ends.</summary>
    public void PassPeriod(ref DateTime start, ref DateTime end)
    {
        // Both ends are read uncorrected, as correcting each by itself could change the distance
        // between them. There is no version parameter, so a caller must check the version itself
        // if the period came later than its block.
        Pass(ref start, 0, SaveFormat.Write, ReadAsWritten);
        Pass(ref end, 0, SaveFormat.Write, ReadAsWritten);
        // If Correct takes a start of 12:00 back to 10:00, late is two hours and an end of 15:00
        // becomes 13:00: still three hours long. When writing, the return below keeps the live
        // record unchanged.
        var late = start - WrongClock.Correct(start);
        if (_reader is null || late == TimeSpan.Zero)
            return;
        start -= late;
        // Subtracting from the endless mark would turn it into an ordinary date.
        if (end != DateTime.MaxValue)
            end -= late;

        static DateTime ReadAsWritten(BinaryReader reader) => new(reader.ReadInt64());
    }

    public void Pass(ref List<int> field, int from = 0) =>
        Pass(ref field, from, (to, list) => to.WriteList(list, to.Write), reader => reader.ReadList(reader.ReadInt32));

    public void Pass(ref List<string> field, int from = 0) =>
        Pass(ref field, from, (to, list) => to.WriteList(list, to.Write), reader => reader.ReadList(reader.ReadString));

    public void Pass(ref Dictionary<int, int> field, int from = 0) =>
        Pass(ref field, from, (to, map) => to.WriteMap(map, to.Write, to.Write), reader => reader.ReadMap(reader.ReadInt32, reader.ReadInt32));

    public void Pass(ref Dictionary<string, float> field, int from = 0) =>
        Pass(ref field, from, (to, map) => to.WriteMap(map, to.Write, to.Write), reader => reader.ReadMap(reader.ReadString, reader.ReadSingle));

    /// <summary>
    /// Layers are stored by number, so the values of EquipLayer are part of the format.
    /// </summary>
    public void Pass(ref Dictionary<EquipLayer, ItemStack> field, int from = 0) => Pass(ref field, from,
        (to, map) => to.WriteMap(map, layer => to.Write((int)layer), item => item.BinaryWrite(to)),
        reader => reader.ReadMap(() => (EquipLayer)reader.ReadInt32(), () => ItemStack.BinaryRead(reader, _version)));

    public void Pass(ref List<PowerUpID> field, int from = 0) => Pass(ref field, from,
        (to, list) => to.WriteList(list, powerUp =>
        {
            to.Write(powerUp.ID);
            to.Write(powerUp.Level);
        }),
        reader => reader.ReadList(() => new PowerUpID(reader.ReadInt32(), reader.ReadInt32())));

    /// <summary>The format has no place for levels, which came later: they stand above the rarity's lowest byte.</summary>
    public void Pass(ref List<ProductStack> field, int from = 0) => Pass(ref field, from,
        (to, list) => to.WriteList(list, stack =>
        {
            to.Write(stack.ProductID);
            to.Write(stack.Count);
            // Rarity 3 with level 5 gives 3 + 5 * 256 = 1283; reading takes 3 from the low byte
            // and 5 from the rest. A rarity must therefore fit into 0 to 255, and a level into the
            // remaining 24 bits, sign included.
            to.Write((int)stack.Rarity | stack.Level << 8);
        }),
        reader => reader.ReadList(() =>
        {
            // Before version 27 an entry has only two numbers; reading a third would eat into the
            // next one. Its rarity and level then both become 0.
            var (id, count, kind) = (reader.ReadInt32(), reader.ReadInt32(), _version >= 27 ? reader.ReadInt32() : 0);
            return new ProductStack(id, count, (ItemRarity)(kind & 0xFF), kind >> 8);
        }));

    /// <summary>
    /// The keys are not written but rebuilt from each offer's ID, so an offer must be stored under
    /// its own ID. Two offers with the same ID make ToDictionary throw, and the load fails.
    /// </summary>
    public void Pass(ref Dictionary<string, ShopOfferInteraction> field, int from = 0) => Pass(ref field, from,
        (to, map) => to.WriteList(map.Values, offer => offer.BinaryWrite(to)),
        reader => reader.ReadList(() => ShopOfferInteraction.BinaryRead(reader, _version)).ToDictionary(offer => offer.ID));

    public void Pass<T>(ref List<T> field, int from = 0)
        where T : ISaveBlock<T> => Pass(ref field, from,
        (to, list) => to.WriteList(list, block => block.BinaryWrite(to)),
        reader => reader.ReadList(() => T.BinaryRead(reader, _version)));

    /// <summary>
    /// For blocks that must exist: a null reference fails on writing. Use PassOptional where null
    /// is allowed.
    /// </summary>
    public void Pass<T>(ref T field, int from = 0)
        where T : ISaveBlock<T> => Pass(ref field, from, (to, block) => block.BinaryWrite(to), reader => T.BinaryRead(reader, _version));

    /// <summary>A block that may be missing.</summary>
    public void PassOptional<T>(ref T? field, int from, int flagFrom = PresenceFlags)
        where T : class, ISaveBlock<T> => Pass(ref field, from,
        (to, block) =>
        {
            // The flag is written even for null. Below flagFrom the reader takes no flag and
            // expects the block itself: with the default, version 39 goes straight to it, while
            // version 40 reads the flag first and yields null on false.
            to.Write(block is not null);
            block?.BinaryWrite(to);
        },
        reader => _version < flagFrom || reader.ReadBoolean() ? T.BinaryRead(reader, _version) : null);

    /// <summary>
    /// Writing ignores the from version and puts out every field. Reading a save older than that
    /// version consumes nothing and leaves the field as it was, so its initial value serves as the
    /// default.
    /// </summary>
    private void Pass<T>(ref T field, int from, Action<BinaryWriter, T> write, Func<BinaryReader, T> read)
    {
        if (_writer is not null)
            write(_writer, field);
        else if (_reader is not null && _version >= from)
            field = read(_reader);
    }
}
