namespace Quendal.Engine;

/// <summary>
/// A setting that names an asset. Assets are objects in memory, so the compiler finds a missing one: <c>Banner = Banners.Starter</c>.
/// Left unset it is not valid.
/// </summary>
public readonly record struct AssetRef<T>(T? Asset) where T : class
{
    public bool IsValid => Asset is not null;

    public static implicit operator AssetRef<T>(T asset) => new(asset ?? throw new ArgumentNullException(nameof(asset)));
}
