namespace Quendal.Data;

/// <summary>A block that names its fields once, for writing and for reading.</summary>
internal abstract class SaveRecord<T> : ISaveBlock<T>
    where T : SaveRecord<T>, new()
{
    public void BinaryWrite(BinaryWriter writer) => Pass(new SaveForm(writer));

    public static T BinaryRead(BinaryReader reader, int version)
    {
        var record = new T();
        record.Pass(new SaveForm(reader, version));
        return record;
    }

    /// <summary>Passes all fields in the order of their bytes.</summary>
    protected abstract void Pass(SaveForm form);
}
