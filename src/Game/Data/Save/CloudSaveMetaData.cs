namespace Quendal.Data;

/// <summary>What the cloud keeps beside a save, so that a player can choose between two without loading them.</summary>
internal sealed class CloudSaveMetaData
{
    public DateTime Saved { get; set; }
    public int AccountLevel { get; set; }
    public int Coins { get; set; }
    public int Gems { get; set; }
    public int SaveVersion { get; set; }

    /// <summary>Written by a newer game than this one.</summary>
    public bool IsInvalidVersion => SaveVersion > SaveBinaryData.SERIALIZE_VERSION;

    public static CloudSaveMetaData Of(SaveBinaryData save) => new()
    {
        Saved = save.SaveCreated,
        AccountLevel = save.Level,
        Coins = save.ProductsCount.GetValueOrDefault(ProductID.Coins),
        Gems = save.ProductsCount.GetValueOrDefault(ProductID.Gems),
        SaveVersion = save.Version,
    };
}
