namespace Quendal.Data;

/// <summary>A record that stands as a block of its own within the save.</summary>
internal interface ISaveBlock<T>
{
    void BinaryWrite(BinaryWriter writer);

    /// <param name="version">The format of the whole save.</param>
    static abstract T BinaryRead(BinaryReader reader, int version);
}
